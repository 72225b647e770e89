/**
 * How a patron sends for the head when there is work to give out. `{lord}` is the patron, `{seat}` where the hall stands,
 * `{place}` the settlement that the work is about.
 */
import type { Commission } from '../../rules/records/undertakings';

type Work = Commission['kind'];

export const LORDS_SUMMONS: Readonly<Record<Work, readonly string[]>> = {
  'clear-bandits': [
    'The headman of {place} has knelt in the hall at {seat} with a list of what was stolen. {lord} has written your name under the last line. You are sent for.',
    'A guard from {seat} finds you, with mud to the knees. There are bandits on the paths around {place}, and {lord} has asked what you are doing this season.',
    'Three carters reached {seat} without their carts. {lord} wants the road to {place} open again, and has sent a man to fetch you to the hall.',
    'They have burned a granary at {place} and eaten well beforehand. {lord} calls you to {seat}. The messenger says to bring the good sword.',
  ],
  'deliver-dispatch': [
    'A letter for {place} lies in the hall at {seat}, sealed and wrapped against the rain. {lord} asked who has good feet, and the clerk said your name.',
    'A boy with the crest of the house on his lantern has asked for you from door to door. {lord} has something to say to {place}, and wants it said by hand. You are expected at {seat}.',
    'The last courier to {place} came back with the letter and a cold. {lord} sends for you at {seat}, and the letter is still there.',
    '{lord} has spoiled four sheets over a letter to {place}, and is pleased with the fifth. You are called to {seat} before there is a sixth.',
  ],
  'collect-debt': [
    '{place} owes the house money, and has written a very polite letter about it. {lord} would sooner have the money. You are called to {seat}.',
    'The clerk at {seat} has turned the account book round so that {lord} could read the line about {place}. Then they both thought of you. You are sent for.',
    'At {place} they bow to the tax collector and show him the empty chest. {lord} would like them to show it to you. The terms are in the hall at {seat}.',
    'A messenger from {seat} has two things to tell you. The first is that {place} has still not paid. The second is that {lord} is waiting in the hall.',
  ],
};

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
