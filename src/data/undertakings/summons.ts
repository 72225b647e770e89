/**
 * How a patron sends for the head when there is work to give out. `{lord}` is the patron, `{seat}` where the hall stands,
 * `{place}` the settlement that the work is about.
 */
import type { Commission } from '../../rules/records/undertakings';

/**
 * Provides the message that calls the head to a patron, picked by the kind of work and by whether
 * a lord or the court is asking. The kinds are taken from the commission record, so a new one
 * there fails to compile until both tables have texts for it. The texts are templates whose
 * placeholders must be filled before they are shown, and those within one list are
 * interchangeable.
 */
type Work = Commission['kind'];

/**
 * Six texts for each kind, and each of them uses {lord}, {seat} and {place} once, though in
 * varying order. The names can open a sentence or stand in the middle of one, so a value has to
 * read well in both positions.
 */
export const LORDS_SUMMONS: Readonly<Record<Work, readonly string[]>> = {
  'clear-bandits': [
    'The headman of {place} has knelt in the hall at {seat} with a list of what was stolen. {lord} has written your name under the last line. You are sent for.',
    'A guard from {seat} finds you, with mud to the knees. There are bandits on the paths around {place}, and {lord} has asked what you are doing this season.',
    'Three carters reached {seat} without their carts. {lord} wants the road to {place} open again, and has sent a man to fetch you to the hall.',
    'They have burned a granary at {place} and eaten well beforehand. {lord} calls you to {seat}. The messenger says to bring the good sword.',
    'The salt has not come to {seat}, and the man who went to look for it has not come either. {lord} would like you to look, on the road by {place}. You are called to the hall.',
    'An old woman from {place} has sat on the steps of the hall at {seat} for two days. She wants the bandits gone, and will not say it to a clerk. {lord} sends for you, and asks you to hurry.',
  ],
  'deliver-dispatch': [
    'A letter for {place} lies in the hall at {seat}, sealed and wrapped against the rain. {lord} asked who has good feet, and the clerk said your name.',
    'A boy with the crest of the house on his lantern has asked for you from door to door. {lord} has something to say to the people of {place}, and wants it said by hand. You are expected at {seat}.',
    'The last courier to {place} came back with the letter and a cold. {lord} sends for you at {seat}, and the letter is still there.',
    '{lord} has spoiled four sheets over a letter to {place}, and is pleased with the fifth. You are called to {seat} before there is a sixth.',
    '{lord} has a letter for {place} which is to be read by one man and carried by another. You are the other. Come to {seat}.',
    'The seal on it is still soft, says the page, who has run from {seat}. It is for {place}. {lord} wants you there before it is hard.',
  ],
  'collect-debt': [
    '{place} owes the house money, and has written a very polite letter about it. {lord} would sooner have the money. You are called to {seat}.',
    'The clerk at {seat} has turned the account book round so that {lord} could read the line about {place}. Then they both thought of you. You are sent for.',
    'At {place} they bow to the tax collector and show him the empty chest. {lord} would like them to show it to you. The terms are in the hall at {seat}.',
    'A messenger from {seat} has two things to tell you. The first is that {place} has still not paid. The second is that {lord} is waiting in the hall.',
    '{place} has sent {lord} a fine basket of chestnuts in place of the tax. The chestnuts have been eaten. You are wanted at {seat} about the rest.',
    'The clerk at {seat} has run out of polite words for {place}, and has begun on the others. {lord} would sooner send you.',
  ],
};

/**
 * The court never sends anyone against bandits, so that kind is excluded: a lookup with an
 * unnarrowed Work does not compile, and forcing it would give undefined. Each remaining kind has
 * three texts. They speak of the palace and its servants and never use {lord}, so only {seat} and
 * {place} need values. The bursar’s text names {place} twice, which means that every occurrence
 * must be replaced: String.replace with a plain string pattern changes the first and would leave
 * the second visible to the player.
 */
export const COURTS_SUMMONS: Readonly<Record<Exclude<Work, 'clear-bandits'>, readonly string[]>> = {
  'deliver-dispatch': [
    'A page in white silk has come all the way from {seat} without a stain, and will not say how. An edict for {place} wants a bearer of your rank.',
    'The palace at {seat} has an edict for {place}, and eleven people who may not carry it. You may. You are sent for.',
    'The chamberlains at {seat} have agreed on a day, an hour and a ribbon for the edict to {place}. They would now like to agree on you.',
  ],
  'collect-debt': [
    'The bursar at {seat} has looked for the tribute of {place} in every chest of the treasury. He asks whether you would look for it at {place}.',
    'The tribute of {place} is overdue by two poems and a reminder. The palace at {seat} sends for somebody who does not write poems.',
    'At {seat} the roof of the tea pavilion waits for the tribute of {place}. It is raining into the tea. You are called to the palace.',
  ],
};
