/** Names of people: the pools that the game draws from, and the few that are fixed. Family name first. */

/** Families of the villages. The order counts: names are also picked by index. */
export const SURNAMES = [
  'Sato',
  'Kato',
  'Mori',
  'Abe',
  'Ando',
  'Ueda',
  'Ono',
  'Hara',
  'Ota',
  'Kono',
  'Ishii',
  'Maki',
] as const;

export const MALE_GIVEN_NAMES = [
  'Taro',
  'Jiro',
  'Goro',
  'Heita',
  'Sakichi',
  'Denzo',
  'Kyuzo',
  'Rikichi',
  'Manzo',
  'Yohei',
] as const;

export const FEMALE_GIVEN_NAMES = [
  'Tomoe',
  'Sen',
  'Cho',
  'Fuki',
  'Mitsu',
  'Nao',
  'Yae',
  'Ori',
  'Kiyo',
  'Tama',
] as const;

/** Houses that a founder may be born to. */
export const FOUNDER_FAMILY_NAMES = [
  'Akishiba',
  'Amagase',
  'Arakuma',
  'Fukase',
  'Hayamine',
  'Hinokuma',
  'Hoshimura',
  'Inagiri',
  'Iwasugi',
  'Kayase',
  'Kirishiro',
  'Komezawa',
  'Kurotsuru',
  'Mikura',
  'Minasato',
  'Nagisawa',
  'Natsumori',
  'Onodaira',
  'Sagimori',
  'Shiramizu',
  'Sugikawa',
  'Takisaka',
  'Tokiwada',
  'Tsukumura',
  'Tsurugase',
  'Umezono',
  'Yamabuse',
  'Yanagase',
  'Yukishita',
] as const;

export const FOUNDER_MALE_NAMES = [
  'Eijiro',
  'Gensuke',
  'Hayata',
  'Heinosuke',
  'Isaburo',
  'Jinshiro',
  'Kansaku',
  'Katsuhei',
  'Kisaburo',
  'Kyonosuke',
  'Masatsugu',
  'Naohiro',
  'Rintaro',
  'Rokuhei',
  'Saburota',
  'Seibei',
  'Shigetomo',
  'Shinroku',
  'Sohachi',
  'Tadahiro',
  'Tatsunosuke',
  'Tokihiro',
  'Tomosuke',
  'Tsunejiro',
  'Umanosuke',
  'Yaichiro',
  'Yoshikata',
  'Zenta',
] as const;

export const FOUNDER_FEMALE_NAMES = [
  'Akane',
  'Asa',
  'Chizu',
  'Haruno',
  'Hisano',
  'Iyo',
  'Kaede',
  'Kano',
  'Kasumi',
  'Kayo',
  'Koto',
  'Kozue',
  'Makie',
  'Masu',
  'Mine',
  'Nami',
  'Natsuno',
  'Riyo',
  'Sachi',
  'Sawa',
  'Setsu',
  'Shino',
  'Sumi',
  'Taki',
  'Toku',
  'Tsuru',
  'Ume',
  'Uta',
  'Wakana',
  'Yone',
] as const;

/** Given names of the lords who rule when the world begins. None of them makes a known lord with any clan name. */
export const LORD_GIVEN_NAMES = [
  'Sanekado',
  'Kiyotane',
  'Arimichi',
  'Tamekuni',
  'Suekage',
  'Michihira',
  'Takekuni',
  'Yorikiyo',
  'Hirosato',
  'Okikado',
  'Naritane',
  'Morokage',
] as const;

/** Given names of rulers called in from a distant branch when a line has died out. */
export const SUCCESSOR_GIVEN_NAMES = [
  'Aritane',
  'Kunisue',
  'Tomokado',
  'Sumikage',
  'Okimichi',
  'Narikuni',
  'Yorisue',
  'Hirotane',
] as const;

export const IMPERIAL_HOUSE_NAME = 'Amatsu';

export const IMPERIAL_NAMES = ['Harehito', 'Minahito', 'Nagihito', 'Uruhito'] as const;

/** The lord of the home settlement; his house goes by the same name. */
export const HOME_LORD_GIVEN_NAME = 'Hisakado';

/** Both the faction of the home settlement and the resident who leads it. */
export const HOME_LORD_ID = 'hisakado';

export const DUELIST_FAMILY_NAMES = [
  'Araiso',
  'Ibuki',
  'Karasuda',
  'Kurogase',
  'Onimura',
  'Sagisaka',
  'Shirato',
  'Tachiki',
] as const;

export const DUELIST_GIVEN_NAMES = [
  'Hyosuke',
  'Kakunoshin',
  'Kyuma',
  'Magobei',
  'Raizo',
  'Sozaburo',
  'Tetsunojo',
  'Zenjiro',
] as const;

/** The house that fights on the test grounds; its estate is named after it. */
export const PRACTICE_FAMILY_NAME = 'Tsukinami';

/** Full names on the test grounds, by person id. */
export const PRACTICE_NAMES = {
  'practice-commander': 'Tsukinami Shigeharu',
  'practice-retainer-1': 'Tsukinami Kyuta',
  'practice-retainer-2': 'Tsukinami Michi',
  'practice-head': 'Tsukinami Sae',
  'practice-retainer': 'Tsukinami Heiroku',
  'practice-spouse': 'Tsukinami Eisuke',
} as const;
