import { Comparison } from '#extras/carbon-footprint/comparison';
import { Donations } from '#extras/carbon-footprint/donations';
import { Section } from './section';

const examples = {
  'Some journeys': { train: 118, car: 428, airplane: 1_025 },
  'One short ride': { train: 0.4, car: 1.4, airplane: 3.4 },
  'Half a life': { train: 12_345, car: 44_972, airplane: 107_578 },
};

/** What journeys mean for the climate. Nobody is signed in here, so what they have given can't be had. */
export function FootprintGallery() {
  return (
    <>
      {Object.entries(examples).map(([title, footprint]) => (
        <Section key={title} title={title}>
          <Comparison footprint={footprint} />
        </Section>
      ))}
      <Section title="Donations">
        <Donations />
      </Section>
    </>
  );
}
