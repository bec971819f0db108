/*
 * Describes the sounds of the port job as recipes. Each lambda mixes a click, struck tones and
 * noise into a Wave, using only the NoiseSource it is given, and the later layers start after a
 * short delay. Heard adds the routing to each recipe.
 */
using Korvane.Content.Audio;
using Korvane.Content.Audio.Synthesis;
using static Korvane.Content.Audio.Synthesis.Struck;

namespace Korvane.Content.Jobs;

/// <summary>A hook that opens, and crates that land well or less well.</summary>
public sealed class PortSounds : SoundFamily
{
    public override IEnumerable<SoundRecipe> Recipes =>
    [
        Heard("Port/Release", -28, static n => new Wave(0.35f).Add(Click(n, 0.02f, 700, 4500))
            .Add(Tone.Struck(0.3f, (980, 0.5f, 0.12f), (1630, 0.3f, 0.08f))).Add(n.Pink(0.25f).BandPass(900, 0.7f).Fade(0.05f, 0.15f), 0.03f, 0.3f)),
        Heard("Port/Crate", -23, static n => new Wave(0.45f).Add(Click(n, 0.03f, 120, 2200))
            .Add(Tone.Struck(0.35f, (118, 1, 0.13f), (236, 0.6f, 0.09f), (512, 0.25f, 0.05f))).Add(Textures.Rustle(n, 0.12f, 1500), 0.03f, 0.3f), 3),
        Heard("Port/Lost", -26, static n => new Wave(0.9f).Add(Click(n, 0.02f, 100, 1500)).Add(Textures.Rustle(n, 0.5f, 1800), 0.02f, 0.8f)
            .Add(Tone.Struck(0.3f, (92, 0.9f, 0.14f), (173, 0.4f, 0.1f)), 0.08f)),
    ];

    /// <summary>
    /// Overwrites the bus that Part leaves in the recipe, so a sound added to the list without
    /// Heard would miss this routing. Port/Crate asks for 3 variations, the others keep 1.
    /// </summary>
    private static SoundRecipe Heard(string name, float loudness, Func<NoiseSource, Wave> render, int variations = 1) =>
        Part(name, loudness, render, variations) with { Bus = "bus:/SFX" };
}
