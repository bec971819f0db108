/*
 * Renders recipes to samples and measures them: peak, loudness, clicks, brightness, tempo, key and
 * how far voices rise above the air. Render is the common way in; it makes the sound, masters it
 * and splits it into two channels, which Brightness, Beat and PitchClasses then turn into numbers.
 * One test goes through the SoundBank and a Studio instead, with a NotingStock that remembers
 * which recordings were asked for. The rest compares lengths and chords without rendering.
 */
using System.Collections.Concurrent;
using Korvane.Content.Audio;
using Korvane.Content.Audio.Music;
using Korvane.Content.Audio.Synthesis;
using Korvane.Content.Storage;
using Quillon.Audio;
using Quillon.Audio.Tests;

namespace Korvane.Content.Tests.Audio;

/// <summary>Nobody listens during a build, so these measure what an ear would complain about.</summary>
public sealed class RecordingTests
{
    /// <summary>
    /// Passes type names, by which the test finds the family again with Single; two families of the
    /// same type name would make it throw.
    /// </summary>
    public static TheoryData<string> Families =>
    [
        .. SoundBank.Everything
            .Where(family => family.Recipes.Any(recipe => recipe.Seconds is null))
            .Select(family => family.GetType().Name),
    ];

    [Theory]
    [MemberData(nameof(Families))]
    public void Short_recordings_neither_clip_nor_click_nor_stand_out(string family)
    {
        var recipes = SoundBank.Everything.Single(each => each.GetType().Name == family)
            .Recipes.Where(recipe => recipe.Seconds is null);
        // Rendering runs in parallel, which works as long as recipes share no changing state; each
        // call of Render has its own NoiseSource.
        Assert.All(recipes.AsParallel().Select(recipe => (recipe, Samples: Render(recipe))), item =>
        {
            var (recipe, (left, right)) = item;
            // The lower limit catches a recording that came out silent, the upper one a peak too
            // near to full scale.
            Assert.InRange(left.Concat(right).Max(MathF.Abs), 0.002f, 0.9f);
            Assert.InRange(Loudness.Momentary(left, right), -42, -10);

            // A loop's step from its end to its start is one that it makes anyway; others begin and end in silence.
            var seam = recipe.Loops ? MathF.Abs(left[0] - left[^1])
                : MathF.Max(MathF.Abs(left[0]), MathF.Abs(left[^1]));
            Assert.InRange(seam, 0, recipe.Loops ? Studio.LargestStep(left) : 0.03f);
        });
    }

    [Fact]
    public void Dull_things_sound_dull_and_bright_things_bright()
    {
        string[] fromDullToBright = ["Step/Carpet", "Step/Earth", "Step/Stone", "Money/Coins", "Car/TyreDeflate"];
        string[] revs = ["Engine/Large/0", "Engine/Large/1", "Engine/Large/2", "Engine/Large/3"];

        foreach (var names in new[] { fromDullToBright, revs })
        {
            var brightness = names.Select(name => Brightness(Render(Find(name)).Left)).ToArray();
            // Compares the list with its sorted self, so one pair in the wrong order is enough to
            // fail.
            Assert.Equal(brightness.Order(), brightness);
        }
    }

    [Theory]
    [InlineData("GravelRoad", "OpenNextMonth", 128, "A B C# D E F# G")]
    [InlineData("TheAttic", "LiftMusic", 122, "C D D# F G G# A#")]
    public void Songs_keep_their_tempo_and_key(string station, string title, float tempo, string scale)
    {
        var (left, _) = Render(Find($"Radio/{station}/{title}"));

        var beat = Beat(left, tempo);
        // Six percent slower and faster; for 128 these are about 120.3 and 135.7. Beat has no
        // scale of its own, so its results only mean something against each other.
        foreach (var wrong in new[] { tempo * 0.94f, tempo * 1.06f })
            Assert.True(beat > Beat(left, wrong), $"A tempo of {wrong} fits better");

        var notes = PitchClasses(left);
        string[] names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];
        // The share of the power that falls on notes of the scale.
        var inKey = scale.Split(' ').Sum(name => notes[Array.IndexOf(names, name)]) / notes.Sum();
        Assert.InRange(inKey, 0.75f, 1); // seven of twelve by chance would be 0.58
    }

    [Theory]
    [InlineData("Place/Ward")]
    [InlineData("Place/Hall")]
    public void In_public_rooms_people_are_heard_above_the_air(string name)
    {
        const int Moment = Wave.Rate / 20;
        // The strength of each twentieth of a second, from quiet to loud. Of 200 moments, number
        // 190 stands for the voices and number 50 for the air below. There have to be at least 20,
        // or the index from the end would be 0 and lie outside.
        var moments = Render(Find(name)).Left.Chunk(Moment).Select(static moment => MathF.Sqrt(moment.Average(static sample => sample * sample))).Order().ToArray();
        Assert.InRange(moments[^(moments.Length / 20)] / moments[moments.Length / 4], 2.5f, 20);
    }

    [Fact]
    public void A_long_recording_is_made_when_somebody_listens_and_the_others_are_not()
    {
        using var studio = new Studio();
        var stock = new NotingStock();
        using var bank = SoundBank.Load([new Korvane.Content.Audio.Effects.Ambience()], stock);
        // The event is created by its path below, so the library has to know it first.
        studio.Audio.Library.Add(bank.Events);

        studio.Audio.Create("event:/Place/Interior").Start();

        // Listens again and again, since the recording is only made once it is wanted and the
        // studio gives silence until then.
        Assert.True(SpinWait.SpinUntil(() => studio.Listen(0.05f).Left.Any(sample => sample != 0), TimeSpan.FromMinutes(5)));
        // Just one address with "ambience" may have been asked for, and it has to be that of the
        // interior.
        Assert.Contains("interior", Assert.Single(stock.Asked, static address => address.Contains("ambience")));
    }

    [Fact]
    public void Nothing_that_is_heard_for_long_comes_round_in_the_same_way()
    {
        var beds = SoundBank.Everything.OfType<Korvane.Content.Audio.Effects.Ambience>().Single().Recipes.Where(static recipe => recipe.Seconds is not null);
        // Loops of different lengths shift against each other, so together they don't repeat soon.
        Assert.Distinct(beds.Select(static recipe => recipe.Seconds));
        // Chords are joined to text because arrays with the same numbers wouldn't count as equal.
        // Verses and choruses of a station are compared in one list.
        Assert.All(Stations.All, static station => Assert.Distinct(station.Songs
            .SelectMany(song => (int[][])[station.Style.Verses[song.Number], station.Style.Choruses[song.Number]]).Select(static chords => string.Join(' ', chords))));
    }

    private static SoundRecipe Find(string name) =>
        SoundBank.Everything.SelectMany(family => family.Recipes).Single(recipe => recipe.Name == name);

    /// <summary>
    /// The fixed seed gives the same samples each time. Mono goes to both sides at 0.7071, which
    /// keeps the total power; with one channel both indices are i, with two they are 2i and 2i + 1.
    /// Dividing by 32768 brings 16-bit samples to −1 to 1.
    /// </summary>
    internal static (float[] Left, float[] Right) Render(SoundRecipe recipe)
    {
        var sound = recipe.Render(new NoiseSource(1));
        var samples = Mastering.Finish(sound, recipe);
        var channels = sound.IsMono ? 1 : 2;
        var gain = (sound.IsMono ? 0.7071f : 1) / 32768;
        var left = new float[samples.Length / channels];
        var right = new float[left.Length];
        for (var i = 0; i < left.Length; i++)
            (left[i], right[i]) = (samples[i * channels] * gain, samples[i * channels + channels - 1] * gain);

        return (left, right);
    }

    /// <summary>How fast the signal moves, compared with how strong it is.</summary>
    internal static float Brightness(float[] samples)
    {
        var (motion, power) = (0.0, 0.0);
        for (var i = 1; i < samples.Length; i++)
        {
            motion += Math.Pow(samples[i] - samples[i - 1], 2);
            power += samples[i] * samples[i];
        }

        // A constant signal gives 0, and one that jumps between 1 and −1 gives 2, as each step is
        // 4 when squared and each sample 1. Pure silence would be 0 / 0, which is NaN.
        return (float)Math.Sqrt(motion / power);
    }

    /// <summary>How well the onsets match those one, two and four beats later.</summary>
    private static float Beat(float[] samples, float tempo)
    {
        const int Step = 480;
        var onsets = new float[samples.Length / Step];
        var previous = 0f;
        for (var i = 0; i < onsets.Length; i++)
        {
            var motion = 0f;
            // Begins at the second sample of the step, so nothing before the array is read.
            for (var j = i * Step + 1; j < (i + 1) * Step; j++)
                motion += MathF.Pow(samples[j] - samples[j - 1], 2);

            // The small addend keeps the logarithm finite in silence. Only a rise counts as an
            // onset; a fall becomes 0.
            var level = MathF.Log(motion + 1e-4f);
            (onsets[i], previous) = (MathF.Max(0, level - previous), level);
        }

        var mean = onsets.Average();
        var match = 0f;
        foreach (var beats in new[] { 1, 2, 4 })
        {
            // With 100 steps in a second a minute has 6000, so one beat at 128 lasts 46.875 steps.
            // The part after the point blends onsets 46 and 47 steps later, or close tempos would
            // look alike.
            var lag = beats * 6000 / tempo;
            var (whole, part) = ((int)lag, lag - (int)lag);
            for (var i = 0; i + whole + 1 < onsets.Length; i++)
                match += (onsets[i] - mean) * ((1 - part) * onsets[i + whole] + part * onsets[i + whole + 1] - mean);
        }

        return match;
    }

    /// <summary>The power of each of the twelve notes over four octaves.</summary>
    private static float[] PitchClasses(float[] samples)
    {
        const int Window = 16_384;
        var powers = new float[12];
        // Takes every fourth window from the middle half of the song, which saves time and leaves
        // out its beginning and end.
        for (var start = samples.Length / 4; start + Window < samples.Length * 3 / 4; start += Window * 4)
        {
            for (var note = 48; note < 96; note++)
            {
                // The Goertzel filter measures a single frequency without a whole Fourier
                // transform; a and b are its last two states.
                var (turn, a, b) = (2 * MathF.Cos(MathF.Tau * Struck.Note(note) / Wave.Rate), 0f, 0f);
                for (var i = 0; i < Window; i++)
                    (a, b) = (samples[start + i] * (0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window)) + turn * a - b, a);

                // Notes an octave apart share a place: 48, 60, 72 and 84 all add to 0, the C in
                // the test's list of names.
                powers[note % 12] += a * a + b * b - turn * a * b;
            }
        }

        return powers;
    }

    /// <summary>
    /// Notes each address and has nothing to offer. The bag takes entries from several threads at
    /// once, as recordings can be made away from the test's own.
    /// </summary>
    private sealed class NotingStock : Stock
    {
        public ConcurrentBag<string> Asked { get; } = [];

        protected override Stream? Open(string address)
        {
            Asked.Add(address);
            return null;
        }
    }
}
