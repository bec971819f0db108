/*
 * Synthesises the gulls, wings, cats, pigeons and swallows of the streets. Recipes ties each event
 * to a render function, a loudness and the distances between which it is heard, and Once puts them
 * all on the bus for surroundings. Gull and pigeon borrow their voices from Birds, while the
 * others are drawn here from tones and noise with random timing.
 */
using Korvane.Content.Audio.Synthesis;
using Quillon.Audio;

namespace Korvane.Content.Audio.Effects;

/// <summary>The animals that can be seen in the streets.</summary>
public sealed class StreetSounds : SoundFamily
{
    public const string Gull = "event:/Creature/Gull", Wings = "event:/Creature/Wings", Cat = "event:/Creature/Cat",
        Pigeon = "event:/Creature/Pigeon", Swallow = "event:/Creature/Swallow";

    public override IEnumerable<SoundRecipe> Recipes =>
    [
        Once("Creature/Gull", -27, Cries, new SoundSpace(10, 90)),
        Once("Creature/Wings", -29, Flutter, new SoundSpace(3, 25)),
        Once("Creature/Cat", -30, Miaow, new SoundSpace(2, 14)),
        Once("Creature/Pigeon", -32, Birds.Dove, new SoundSpace(2.5f, 22)),
        Once("Creature/Swallow", -33, Twitter, new SoundSpace(8, 70)),
    ];

    private static SoundRecipe Once(string name, float loudness, Func<NoiseSource, Wave> render, SoundSpace space) =>
        Part(name, loudness, render, 3) with { Bus = "bus:/EnvironmentSounds", Space = space };

    private static Wave Cries(NoiseSource noise)
    {
        var (cries, size) = (new Wave(1.7f), noise.Between(0.9f, 1.15f));
        // Counts down to 0 inclusive, so there is one cry more than the number it starts from. Cry
        // number 3 would begin at 1.26 s.
        for (var cry = noise.Below(3) + 1; cry >= 0; cry--)
            cries.Add(Birds.Cry(size), cry * 0.42f, noise.Between(0.6f, 1));
        return cries;
    }

    /// <summary>Quick and high, with a buzz at the end.</summary>
    private static Wave Twitter(NoiseSource noise)
    {
        var (twitter, at) = (new Wave(1.5f), 0f);
        // The position outlives the loop, because the buzz starts where the ninth note leaves it:
        // between 0.63 and 1.08 s, which ends inside the 1.5.
        for (var i = 0; i < 9; i++, at += noise.Between(0.07f, 0.12f))
        {
            var (from, to) = (noise.Between(3600, 5600), noise.Between(3600, 5600));
            twitter.Add(Tone.Make(0.06f, t => from + (to - from) * t / 0.06f).Fade(0.01f, 0.025f), at, noise.Between(0.5f, 1));
        }

        return twitter.Add(Tone.Make(0.25f, static t => 4300 + 600 * MathF.Sin(MathF.Tau * 45 * t)).Fade(0.04f, 0.1f), at, 0.5f);
    }

    private static Wave Flutter(NoiseSource noise)
    {
        var wings = new Wave(1.6f);
        for (var bird = 0; bird < 4; bird++)
        {
            var beat = noise.Between(0.09f, 0.12f);
            // Every bird has its own start and beat, so the four drift apart. The loudness falls
            // with time, to about a ninth after 1 s, as if they flew off.
            for (var at = noise.Between(0, 0.2f); at < 1.4f; at += beat)
                wings.Add(noise.White(0.07f).BandPass(noise.Between(500, 1300), 0.9f).Fade(0.012f, 0.05f), at, MathF.Exp(-2.2f * at));
        }

        return wings;
    }

    /// <summary>The voice rises and falls while the mouth opens and closes.</summary>
    private static Wave Miaow(NoiseSource noise)
    {
        var (seconds, hertz) = (noise.Between(0.55f, 0.8f), noise.Between(480, 600));
        // Reaches its top early, at about 0.37 of the cry. It drives both the pitch, up to 1.38
        // times the base, and the filter, from 750 to 2450 hertz. Rounding can leave it a hair
        // below 0 at the end, hence the Max for the filter.
        float Open(float t) => MathF.Sin(MathF.PI * MathF.Pow(Math.Clamp(t / seconds, 0, 1), 0.7f));
        return Tone.Make(seconds, t => hertz * (1 + 0.38f * Open(t)), Tone.Saw).LowPass(t => 750 + 1700 * Math.Max(Open(t), 0), 3).HighPass(400).Fade(0.07f, 0.22f);
    }
}
