using Korvane.Content.Audio;
using Korvane.Content.Audio.Synthesis;
using Quillon.Audio;

namespace Korvane.Content.Tests.Audio;

/// <summary>
/// Checks every recording, songs and ambience too, which takes a minute; so it runs only with "--explicit only". It
/// leaves a table and a picture of each family for those who change sounds.
/// </summary>
public sealed class SoundSheet
{
    public static TheoryData<string> Families =>
        [.. SoundBank.Everything.Where(family => family.Recipes.Any()).Select(family => family.GetType().Name)];

    [Theory(Explicit = true)]
    [MemberData(nameof(Families))]
    public void Every_recording_is_as_loud_as_wished(string family)
    {
        var recipes = SoundBank.Everything.Single(each => each.GetType().Name == family).Recipes.ToArray();
        var sounds = recipes.AsParallel().AsOrdered().Select(RecordingTests.Render).ToArray();
        var measured = recipes.Zip(sounds, Measure).ToArray();

        var folder = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "sounds")).FullName;
        string[] header = ["from left to right                   seconds   LUFS   peak  bright"];
        File.WriteAllLines(Path.Combine(folder, $"{family}.txt"), header.Concat(measured.Select(row => row.Text)));
        Spectrogram.SaveSheet(Path.Combine(folder, $"{family}.png"), [.. sounds.Select(sound => sound.Left)]);

        Assert.All(measured, row =>
        {
            // Its peaks may keep a short sound below the wish; long ones are limited until they fit.
            var (recipe, loudness, peak, _) = row;
            Assert.InRange(loudness, recipe.Loudness - (recipe.Seconds is null ? 8 : 1), recipe.Loudness + 0.5f);
            Assert.InRange(peak, 0, 0.9f);
        });
    }

    private static (SoundRecipe Recipe, float Loudness, float Peak, string Text) Measure(
        SoundRecipe recipe, (float[] Left, float[] Right) sound)
    {
        var (left, right) = sound;
        var loudness = recipe.Seconds is null ? Loudness.Momentary(left, right) : Loudness.Integrated(left, right);
        var (seconds, peak) = (left.Length / (float)Wave.Rate, left.Max(MathF.Abs));
        var brightness = RecordingTests.Brightness(left);
        var text = $"{recipe.Name,-36} {seconds,7:0.00} {loudness,6:0.0} {peak,6:0.00} {brightness,7:0.00}";
        return (recipe, loudness, peak, text);
    }
}
