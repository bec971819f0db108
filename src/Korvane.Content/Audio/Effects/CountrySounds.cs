/*
 * Synthesises the voices of animals and a firework from tones and filtered noise, without any
 * recordings. Recipes pairs each name with its loudness, its reach and a function that draws the
 * sound. Most voices go through Call, which sends a sawtooth through two resonances, and Series
 * repeats a call with small irregularities; Hoot, Burst and the sparrow work without Call. All
 * chance comes from the NoiseSource that is passed in, which Take seeds from the recipe's name and
 * variation, so adding or reordering draws changes the sounds that follow.
 */
using Korvane.Content.Audio.Synthesis;

namespace Korvane.Content.Audio.Effects;

/// <summary>What can be seen and heard outside the town.</summary>
public sealed class CountrySounds : SoundFamily
{
    private const string Folder = "event:/Country/";

    /// <summary>
    /// The event names and the recipes below are built from the same nameof, so renaming a constant
    /// keeps the two in step.
    /// </summary>
    public const string Cow = Folder + nameof(Cow), Sheep = Folder + nameof(Sheep), Goat = Folder + nameof(Goat), Horse = Folder + nameof(Horse), Dog = Folder + nameof(Dog),
        Hen = Folder + nameof(Hen), Duck = Folder + nameof(Duck), Goose = Folder + nameof(Goose), Crow = Folder + nameof(Crow), Owl = Folder + nameof(Owl),
        Kestrel = Folder + nameof(Kestrel), Sparrow = Folder + nameof(Sparrow), Rocket = Folder + nameof(Rocket);

    /// <summary>
    /// Numbers after the name are loudness and reach. The hen clucks four times for 0.06 s, falling
    /// from 400 to 290 hertz, and then once for 0.28 s up to 780. Each quack of the duck is 10
    /// hertz lower and weaker than the last, with gains of 1, 0.82, 0.64 and 0.46. The sparrow's
    /// chirp falls from 4700 to 3230 hertz within its 0.07 s.
    /// </summary>
    public override IEnumerable<SoundRecipe> Recipes =>
    [
        Once(nameof(Cow), -24, 130, Moo),
        Once(nameof(Sheep), -26, 100, static noise => Bleat(noise, noise.Between(210, 270), tremor: 8)),
        Once(nameof(Goat), -27, 60, static noise => Bleat(noise, noise.Between(330, 400), tremor: 12)),
        Once(nameof(Horse), -26, 110, Whinny),
        Once(nameof(Dog), -26, 90, static noise => Series(noise, 2, 0.34f, _ => Call(noise, 0.17f, share => 290 + 260 * Arch(share, 0.4f), (750, 1500), rough: 0.5f).Fade(0.008f, 0.1f))),
        Once(nameof(Hen), -31, 35, static noise => Series(noise, 5, 0.17f, i => Call(noise, i < 4 ? 0.06f : 0.28f,
            share => i < 4 ? 400 - 110 * share : 560 + 220 * Arch(share, 0.5f), (900, 1900), rough: 0.2f))),
        Once(nameof(Duck), -29, 60, static noise => Series(noise, 4, 0.22f, i => Call(noise, 0.15f, share => 260 - 60 * share - 10 * i, (1150, 2300), rough: 0.35f).Gain(1 - i * 0.18f))),
        Once(nameof(Goose), -28, 120, static noise => Series(noise, 3, 0.3f, _ => Call(noise, 0.17f, static share => share < 0.3f ? 330 : 500 - 60 * share, (1050, 2100), rough: 0.15f))),
        Once(nameof(Crow), -28, 80, static noise => Series(noise, 2, 0.46f, _ => Call(noise, 0.3f, share => 410 + 90 * Arch(share, 0.5f), (1350, 1900), rough: 0.9f))),
        Once(nameof(Owl), -29, 120, Hoot),
        Once(nameof(Kestrel), -32, 110, static noise => Series(noise, 5, 0.16f, _ => Call(noise, 0.1f, share => 1750 + 450 * Arch(share, 0.5f), (2200, 4000), rough: 0.05f))),
        Once(nameof(Sparrow), -34, 30, static noise => Series(noise, 4, 0.18f, _ => Tone.Make(0.07f, static t => 4700 - 21_000 * t).Fade(0.012f, 0.03f))),
        Once(nameof(Rocket), -24, 300, Burst),
    ];

    /// <summary>
    /// Only the far distance is given, and the near one is a ninth of it: the goose's 120 makes a
    /// space from about 13 to 120.
    /// </summary>
    private static SoundRecipe Once(string name, float loudness, float reach, Func<NoiseSource, Wave> render) =>
        Part($"Country/{name}", loudness, render, 2) with { Bus = "bus:/EnvironmentSounds", Space = new(reach / 9, reach) };

    /// <summary>Up from 0 to 1 and down again; a "lean" below 1 reaches the top early.</summary>
    private static float Arch(float share, float lean = 1) => Math.Max(MathF.Sin(MathF.PI * MathF.Pow(Math.Clamp(share, 0, 1), lean)), 0);

    /// <summary>A throat and a mouth.</summary>
    /// <param name="hertz">For each share of the call.</param>
    /// <param name="vowel">Hertz of the two resonances of the mouth.</param>
    /// <param name="rough">0 sings, 1 rasps.</param>
    private static Wave Call(NoiseSource noise, float seconds, Func<float, float> hertz, (float Low, float High) vowel, float rough)
    {
        // The size is drawn once for each call and shifts its pitch by up to 6 percent, so
        // repeated calls don't sound copied. The rasp is slow noise that will shake the pitch.
        var (size, rasp) = (noise.Between(0.94f, 1.06f), noise.White(seconds).LowPass(160).Normalise());
        // Roughness works twice: it weighs the shaking of the pitch, 0.27 for the crow's 0.9, and
        // it mixes in breath.
        var throat = Tone.Make(seconds, t => hertz(t / seconds) * size * (1 + rasp.At(t) * rough * 0.3f), Tone.Saw).Add(noise.White(seconds), 0, rough * 0.4f);
        // Each resonance filters its own copy, because both need the untouched throat. The last
        // filter may take the throat itself, as nothing reads it afterwards.
        return throat.Copy().BandPass(vowel.Low, 3).Add(throat.Copy().BandPass(vowel.High, 4), 0, 0.8f).Add(throat.LowPass(vowel.Low / 2), 0, 0.2f)
            .LowPass(vowel.High * 2).Fade(seconds * 0.1f, seconds * 0.3f);
    }

    private static Wave Series(NoiseSource noise, int count, float apart, Func<int, Wave> call)
    {
        // The extra 0.2 s leaves room for the last call, which may start up to 0.15 of a step
        // late. A call fits while it is no longer than 0.85 of a step plus 0.2 s: for the hen that
        // is 0.34 s, and her longest is 0.28.
        var series = new Wave(count * apart + 0.2f);
        for (var i = 0; i < count; i++)
            series.Add(call(i), (i + noise.Between(0, 0.15f)) * apart, noise.Between(0.75f, 1));
        return series;
    }

    /// <summary>Begins with the mouth closed.</summary>
    private static Wave Moo(NoiseSource noise)
    {
        var seconds = noise.Between(1.2f, 1.6f);
        // The pitch rises from 96 to 142 hertz and is highest just past the middle. The moving
        // filter is the mouth, which opens widest later, at about 0.61 of the call.
        return Call(noise, seconds, static share => 96 + 46 * Arch(share, 1.1f), (420, 850), rough: 0.06f).LowPass(t => 260 + 1300 * Arch(t / seconds, 1.4f), 1.5f);
    }

    private static Wave Bleat(NoiseSource noise, float hertz, float tremor)
    {
        var seconds = noise.Between(0.7f, 0.95f);
        // Takes seconds and not a share of the call, so the tremor keeps its speed whatever length
        // was drawn.
        float Shake(float t) => MathF.Sin(MathF.Tau * tremor * t);
        // Multiplying the share by the length gives the time back, so pitch and loudness shake in
        // step. The loudness swings between 0.4 and 1.
        return Call(noise, seconds, share => hertz * (0.9f + 0.12f * Arch(share, 0.5f) + 0.045f * Shake(share * seconds)), (800, 1950), rough: 0.12f).Shape(t => 0.7f + 0.3f * Shake(t));
    }

    /// <summary>Falls in shakes from high up, and ends in a snort.</summary>
    private static Wave Whinny(NoiseSource noise) => new Wave(1.6f)
        .Add(Call(noise, 1.15f, static share => (420 + 620 * Arch(share, 0.35f)) * (1 + 0.16f * share * MathF.Sin(share * 75)), (1100, 2200), rough: 0.15f)
            .Shape(static t => 1 - Math.Min(t, 1) * (0.4f - 0.4f * MathF.Sin(t / 1.15f * 75))))
        .Add(noise.Pink(0.4f).BandPass(500, 1).Shape(static t => 0.6f + 0.4f * MathF.Sin(MathF.Tau * 34 * t)).Fade(0.03f, 0.3f), 1.15f, 0.6f);

    private static Wave Hoot(NoiseSource noise)
    {
        var (call, hertz) = (new Wave(1.7f), noise.Between(370, 440));
        // Pairs of start and length: a long hoot, a short one and a longer one. The last ends at
        // 1.65 s, just inside the wave of 1.7.
        foreach (var (at, seconds) in (ReadOnlySpan<(float, float)>)[(0, 0.35f), (0.7f, 0.1f), (0.9f, 0.75f)])
            call.Add(Tone.Make(seconds, t => hertz * (0.92f + 0.1f * Arch(t / seconds, 0.6f) + 0.012f * MathF.Sin(MathF.Tau * 11 * t)), Tone.Soft).Fade(0.04f, seconds * 0.45f), at);
        return call;
    }

    /// <summary>A thud, and the crackle of its stars.</summary>
    private static Wave Burst(NoiseSource noise)
    {
        // The filter closes quickly, from 2560 hertz at the start to about 750 after 0.1 s, which
        // turns a bang into a rumble.
        var burst = new Wave(1.6f).Add(noise.Pink(1.4f).LowPass(static t => 160 + 2400 * MathF.Exp(-14 * t)).Decay(1.3f, 0.004f));
        // Stars start between 0.45 and 1.5 s, after the thud has begun to die away, and the latest
        // still ends before 1.6.
        for (var star = 0; star < 36; star++)
            burst.Add(noise.White(0.015f).BandPass(noise.Between(1800, 4200), 1).Decay(0.015f), noise.Between(0.45f, 1.5f), noise.Between(0.3f, 1));
        return burst;
    }
}
