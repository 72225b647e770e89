/** A tale is heard in the street, decided a few days later, and read again in the journal. */
import { samplePerson } from '../src/rules/family/sample-house';
import { writeSavedText } from '../src/rules/saves/saved-text';
import { beginStory } from '../src/rules/stories/begin';
import { storyContact } from '../src/rules/stories/company';
import { storyOffers } from '../src/rules/stories/offers';
import { chooseStoryOption } from '../src/rules/stories/play';
import { beginTale, goTo, readyForChapter, sampleTeller } from '../src/rules/stories/sample-telling';
import { taleById } from '../src/rules/stories/tales';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

test('a farmer tells what is on their mind, and the other side of it is heard in the next town', async ({ visit }) => {
  let id = '';
  const { stored } = lifeIn('market-town', 0.45, ({ state }) => {
    const farmer = state.npcs.find(({ role, age }) => role === 'peasant' && age >= 18)!;
    // The bond is raised before the life is saved, so that the farmer is close enough to confide
    // in the player.
    farmer.bond = 40;
    id = farmer.id;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.locator('[data-act="people"]').click();
  await page.locator(`[data-visit="${id}"]`).click();
  await page.locator('[data-story-offer]').last().click();
  await page.locator('[data-story-choice="listen"]').click();
  const task = await page.locator('.story-task').innerText();
  // Takes the two names out of the sentence, since they differ with the life: "…speak with A,
  // independent witness, in B." gives A and B. If the wording changes, there is no match and the
  // test stops here.
  const [, witness, town] = task.match(/^Find and speak with (.+), independent witness, in (.+)\.$/)!;
  expect(await page.locator('.story-picture canvas').isVisible()).toBe(true);
  await page.locator('[data-story-find]').click();
  // The toast has to name the same witness and town as the task, so the two texts are checked
  // against each other.
  expect(await page.locator('.toast').innerText()).toBe(`Travel to ${town} to meet ${witness}.`);
  // The head has never been there, and finds the way all the same.
  await page.locator('.offer', { hasText: town }).click();
  await page.locator('.who-line b', { hasText: 'On the road' }).waitFor();
});

test('the head decides, and later hears what came of it, on a phone', async ({ visit }) => {
  const state = sampleTeller(7);
  const story = beginTale(state, taleById('merchant-1')!);
  // The earlier chapters are played by the rules alone, without a page. Each choice needs its
  // chapter to be ready first, and the contact is asked for anew because it may be another person
  // than before.
  for (const choice of ['listen', 'witness', 'work', 'a']) {
    readyForChapter(state, story);
    // A choice that is refused fails here, and not later on the page, where the cause would be
    // hard to see.
    expect(chooseStoryOption(state, story.id, choice, storyContact(state, story).id).ok).toBe(true);
  }
  // Makes the last chapter ready, the one that is finished on the page.
  readyForChapter(state, story);
  // The telling has moved the teller about, so they are put back at the entrance of the village.
  // The spawn is copied, so that walking does not shift it.
  state.pos = { ...state.villages[state.currentVillageId]!.spawn };
  goTo(state, state.currentVillageId);
  // This life does not come from lifeIn, so it is written out here, under the key that the page
  // reads.
  const stored = { 'talvo.save.v1': writeSavedText(state, 0.45, null).text };
  const page = await visit('index.html', { stored, screen: 'phone' });
  await untilTimeFlows(page);
  await page.locator('[data-act="people"]').click();
  await page.locator('.contact', { hasText: story.subjectName }).click();
  await page.locator('.ready', { hasText: 'They know why you have come.' }).waitFor();
  await page.locator(`[data-story="${story.id}"]`).click();
  expect(await page.locator('.story-prose').innerText()).toContain('For one morning the whole street was honest');
  await page.locator('[data-story-choice="finish"]').click();
  await page.locator('.story-end').waitFor();
  await shot(page, 'story-end');
  await page.keyboard.press('Escape');
  await page.locator('[data-act="journal"]').click();
  // The entry must now offer only the outcome, which shows that the story is closed but still
  // kept.
  expect(await page.locator(`[data-story="${story.id}"]`).innerText()).toBe('Read outcome');
});

test('whoever looks for somebody of the house is led up to them, into the side room of an inn', async ({ visit }) => {
  const { stored } = lifeIn('castle-town', 0.5, ({ state }) => {
    // The spouse has to be there before the offers are listed, as the story that is begun comes
    // from that list.
    state.spouse = samplePerson({ id: 'spouse-far', name: 'Iwasugi Ume', gender: 'female', ageYears: 30 });
    beginStory(state, storyOffers(state)[0]!.id);
  });
  const page = await visit('index.html', { stored, screen: 'phone' });
  await untilTimeFlows(page);
  await page.locator('[data-act="journal"]').click();
  // No id is needed, because one story has been begun and the journal has a single button for it.
  await page.locator('[data-story]').click();
  await page.locator('[data-story-find]').click();
  // The window gives the kinship and the age of 30 from the sample, so it is the wife who was
  // found and not somebody else at the inn.
  await page.locator('.modal', { hasText: 'Your wife, 30' }).waitFor();
});
