/** How the parts of a face are called where blood is spoken of. */
import type { BloodLineId, GeneSlot } from '../../rules/records/people';

export const FACE_SLOT_LABELS: Readonly<Record<GeneSlot, string>> = {
  faceVariant: 'looks',
  shape: 'build',
  skin: 'colouring',
  eyes: 'eyes',
  brows: 'brow',
  nose: 'nose',
  mouth: 'mouth',
  hair: 'hair',
  hairColor: 'hair colour',
  beard: 'beard',
  marks: 'marks',
};

/** What only the purest of a line show. */
export const LINE_SIGNATURE_FEATURES: Readonly<Record<BloodLineId, string>> = {
  kuge: 'hikimayu brow',
  buke: 'war-cord',
  kenkaku: 'grey streak',
  chonin: 'merchant mouth',
  yamabito: 'wild mane',
  nomin: 'sun-squint',
  miya: 'court brow',
  tojin: 'round eye',
  emishi: 'northern braid',
  tengusuji: 'hawk eye',
};
