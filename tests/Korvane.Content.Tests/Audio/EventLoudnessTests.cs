/*
 * Plays events in a Studio and checks the loudness of what comes out. Hear starts one or more
 * sounds together and returns their loudness and peak, which the first tests hold against limits
 * for a kind or a situation. The tests of places instead play the same noise with and without a
 * mix snapshot and compare the two levels. Each measurement begins with a new Studio or keeps the
 * order "before, then start the snapshot, then after", as a snapshot once started colours all that
 * follows.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Content.Interiors;
using Quillon.Audio;
using Quillon.Audio.Tests;

namespace Korvane.Content.Tests.Audio;

/// <summary>How loud each event arrives at a player's ears, through the mixer and from where it usually sounds.</summary>
public sealed class EventLoudnessTests : IDisposable
{
    /// <summary>
    /// As an amplitude, since Hear gives its peak as one: 10^(−0.5 / 20) ≈ 0.944.
    /// </summary>
    private const float MostPeak = 0.944f; // −0.5 dB

    /// <summary>In LUFS, the first that fits. A new sound needs no line as long as it suits its kind.</summary>
    private static readonly (string Start, float Least, float Most)[] Targets =
    [
        ("UI/Click", -32, -28), ("UI/Hover", -36, -32), ("UI/Slider", -36, -32), ("UI/Key", -40, -32), ("UI/Notice", -29, -23), ("UI/Error", -30, -23), ("UI/", -34, -26),
        ("Phone/", -36, -22), ("Jingle/", -29, -22), ("Money/", -33, -26),
        ("Player/FootstepNearby", -48, -36), ("Player/Footstep", -35, -26),
        ("Weapon/", -40, -12), ("Melee/", -40, -16),
        ("Car/Engine/", -33, -20), ("Car/Horn", -24, -20), ("Car/TruckHorn", -24, -20), ("Car/Crash", -24, -14), ("Car/", -38, -18),
        ("Signal/", -28, -24), ("Fishing/Pulling", -38, -34), ("", -45, -17),
    ];

    /// <summary>
    /// A family comes in whole as soon as one of its recipes has no Seconds, so recipes with a
    /// given length can be among them. Tests that want only short sounds have to filter again.
    /// </summary>
    private readonly SoundBank _bank = SoundBank.Load([.. SoundBank.Everything.Where(static family => family.Recipes.Any(static recipe => recipe.Seconds is null))]);

    public void Dispose() => _bank.Dispose();

    /// <summary>
    /// Gathers the deviations first and fails at the end, so that one run names all events to be
    /// adjusted.
    /// </summary>
    [Fact]
    public void Every_short_event_is_as_loud_as_its_kind_and_leaves_room_for_others()
    {
        var wrong = new List<string>();
        // A single DeferredClip in any layer is enough to leave an event out, and so is having no
        // layers, as there would be nothing to measure.
        foreach (var sound in _bank.Events.Where(static sound => sound.Layers.Count > 0 && sound.Layers.All(static layer => layer.Clips.All(static clip => clip is not DeferredClip))))
        {
            var name = sound.Path["event:/".Length..];
            // Measured at full volume from the sound's own MinDistance; one without a Space is
            // placed at 0 metres.
            var (loudness, peak) = Hear("", (sound, 1, sound.Space?.MinDistance ?? 0));
            // The order of Targets decides: "Player/FootstepNearby" also begins with
            // "Player/Footstep", so the longer start has to stand first or the steps of others
            // would be measured by the limits for one's own.
            var (_, least, most) = Targets.First(target => name.StartsWith(target.Start, StringComparison.Ordinal));
            if (loudness < least || loudness > most || peak > MostPeak)
                wrong.Add($"{name}: {loudness:0.0} LUFS instead of {least} to {most}, peak {peak:0.00}");
        }

        Assert.Empty(wrong);
    }

    /// <summary>
    /// The numbers are the least and most LUFS, the volume and the distance in metres. The last
    /// text holds pairs of name and value, parted by commas, which Hear sets on the sound.
    /// </summary>
    [Theory]
    [InlineData("Player/Footstep", -34, -29, 1, 4, "SpeedVolume 0.3", Label = "an own step while walking")]
    [InlineData("Player/Footstep", -31, -26, 1, 4, "SpeedVolume 1", Label = "an own step while running")]
    [InlineData("Car/Engine/Middle", -32, -28, 0.5f, 7, "RPMNormalized 0.12,Throttle 0", Label = "an engine that idles")]
    [InlineData("Car/Engine/Motorcycle", -33, -27, 0.5f, 7, "RPMNormalized 0.12,Throttle 0", Label = "a motorcycle that stands")]
    [InlineData("Car/Engine/Middle", -24, -20, 0.5f, 7, "RPMNormalized 0.9,Throttle 1", Label = "an engine at full throttle")]
    [InlineData("Car/Crash", -31, -22, 0.52f, 8, "Force 0.58", Label = "a bump at 10 km/h")]
    [InlineData("Car/Crash", -18, -14, 0.9f, 8, "Force 1", Label = "the hardest blow")]
    public void What_lasts_or_varies_keeps_its_place_too(string name, float least, float most, float volume, float metres, string parameters)
    {
        var (loudness, _) = Hear(parameters, (Find(name), volume, metres));
        Assert.InRange(loudness, least, most);
    }

    [Fact]
    public void A_street_full_of_strangers_stays_below_the_own_steps()
    {
        var random = new Random(1);
        // Twenty strangers between 2 and 22 metres away; the fixed seed gives the same street in
        // each run. The upper limit of −34 below is the least that an own step may have while
        // walking.
        var street = Enumerable.Range(0, 20).Select(_ => (Find("Player/FootstepNearby"), 1f, 2 + 20 * random.NextSingle()));
        Assert.InRange(Hear("SpeedVolume 0.3", street).Loudness, -60, -34);
    }

    /// <summary>In decibels against the open street, in the order of the beach, the mouth of the tunnel and its middle.</summary>
    [Theory]
    [InlineData("bus:/Car", -1, 6)]
    [InlineData("bus:/EnvironmentSounds", -30, -8)]
    [InlineData("bus:/Radio", -0.5f, 0.5f)]
    public void In_the_tunnel_the_engine_rings_the_sea_is_far_and_the_radio_stays(string bus, float least, float most)
    {
        using var snapshots = SoundBank.Load([new MixSnapshots()]);
        using var studio = new Studio();
        // Steady noise in a loop, so that a change in level can only come from the snapshot.
        var (sound, tunnel) = (studio.Audio.Create(new SoundEvent("event:/Way") { Bus = bus, Layers = [new SoundLayer(new MemoryClip(1, Hiss())) { Loop = true }] }),
            studio.Audio.Create(snapshots.Events.Single(static snapshot => snapshot.Path == "snapshot:/Tunnel")));
        sound.Start();
        // Has to be measured before the tunnel starts, as it is the level that the other two are
        // compared with.
        var outside = LevelAt(0);
        tunnel.Start();
        var (mouth, middle) = (LevelAt(0.5f), LevelAt(1));

        Assert.InRange(middle - outside, least, most);
        // The mouth has to lie between the two others, with half a decibel to spare: for −20
        // outside and −35 in the middle, anything from −35.5 to −19.5 passes.
        Assert.InRange(mouth, Math.Min(outside, middle) - 0.5f, Math.Max(outside, middle) + 0.5f);

        // Lets a second pass after the change before it measures the next one, so the transition
        // isn't part of the level.
        float LevelAt(float intensity)
        {
            tunnel.SetParameter(MixSnapshot.Intensity, intensity);
            studio.Run(1);
            var (left, right) = studio.Listen(1);
            return Loudness.Integrated(left, right);
        }
    }

    /// <summary>
    /// The air of the room may change by a few decibels only, while the street has to lose at least
    /// 12. ChangeOf takes a new Studio for each bus, so the two noises don't mix.
    /// </summary>
    [Theory]
    [InlineData("Interior")]
    [InlineData("Hall")]
    public void Walls_keep_the_street_out_but_not_the_air_of_the_room(string room)
    {
        using var snapshots = SoundBank.Load([new MixSnapshots()]);
        Assert.InRange(ChangeOf(InteriorAtmosphere.Bus), -1, 4);
        Assert.InRange(ChangeOf("bus:/EnvironmentSounds"), -60, -12);

        float ChangeOf(string bus)
        {
            using var studio = new Studio();
            studio.Audio.Create(new SoundEvent("event:/Air") { Bus = bus, Layers = [new SoundLayer(new MemoryClip(1, Hiss())) { Loop = true }] }).Start();
            var before = Level();
            studio.Audio.Create(snapshots.Events.Single(snapshot => snapshot.Path == $"snapshot:/{room}")).Start();
            // This Level is taken after the snapshot has started, the one in "before" without it;
            // the difference is in decibels and negative if the bus became quieter.
            return Level() - before;

            float Level()
            {
                studio.Run(1);
                var (left, right) = studio.Listen(1);
                return Loudness.Integrated(left, right);
            }
        }
    }

    /// <summary>
    /// Both orders are tried, so that the echo can't depend on which of the two snapshots started
    /// last.
    /// </summary>
    [Theory]
    [InlineData("Tunnel", "CarInterior")]
    [InlineData("CarInterior", "Tunnel")]
    public void Who_drives_through_the_tunnel_hears_it_ring(string first, string second)
    {
        using var snapshots = SoundBank.Load([new MixSnapshots()]);
        // Four times the amplitude is about 12 dB more than in the car alone.
        Assert.True(EchoIn(first, second) > 4 * EchoIn("CarInterior"));

        float EchoIn(params string[] places)
        {
            using var studio = new Studio();
            foreach (var place in places)
                studio.Audio.Create(snapshots.Events.Single(snapshot => snapshot.Path == $"snapshot:/{place}")).Start();
            studio.Run(0.5f);
            // The bang is over well before the 0.6 seconds have passed, so what is heard
            // afterwards is its echo and not the noise itself.
            studio.Audio.Create(new SoundEvent("event:/Bang") { Bus = "bus:/Car", Layers = [new SoundLayer(new MemoryClip(1, Hiss()[..9_600]))] }).Start();
            studio.Run(0.6f);
            return Studio.Level(studio.Listen(0.4f).Left);
        }
    }

    /// <summary>
    /// One second of noise, the same at each call because of the seed, so levels from different
    /// studios can be compared.
    /// </summary>
    private static short[] Hiss()
    {
        var random = new Random(1);
        return [.. Enumerable.Range(0, AudioFormat.SampleRate).Select(_ => (short)random.Next(-3000, 3000))];
    }

    [Fact]
    public void Engines_at_steady_revs_do_not_howl()
    {
        var swaying = new List<string>();
        foreach (var engine in _bank.Events.Where(static sound => sound.Path.StartsWith("event:/Car/Engine/", StringComparison.Ordinal)))
        {
            // Nine steps, from 0.15 to about 0.95.
            for (var revs = 0.15f; revs <= 1; revs += 0.1f)
            {
                var sway = SwayOf(engine, revs);
                if (sway > 1.5f)
                    swaying.Add($"{engine.Path} at {revs:0.00}: {sway:0.0} dB");
            }
        }

        Assert.Empty(swaying);
    }

    /// <summary>
    /// The difference in decibels between the loudest and the quietest fifth of a second, out of
    /// ten. The first second is run without being measured, so the start of the engine doesn't
    /// count as swaying.
    /// </summary>
    private static float SwayOf(SoundEvent engine, float revs)
    {
        const int Window = AudioFormat.SampleRate / 5;
        using var studio = new Studio();
        var instance = studio.Audio.Create(engine);
        instance.SetPose(Vector3.UnitZ * 7);
        instance.SetParameter("RPMNormalized", revs);
        instance.SetParameter("Throttle", 0.5f);
        instance.Start();
        studio.Run(1);
        var heard = studio.Listen(2).Left;
        var levels = Enumerable.Range(0, heard.Length / Window).Select(i => 20 * MathF.Log10(Studio.Level(heard.AsSpan(i * Window, Window)))).ToArray();
        return levels.Max() - levels.Min();
    }

    private SoundEvent Find(string name) => _bank.Events.Single(sound => sound.Path == $"event:/{name}");

    /// <summary>
    /// Starts all sounds before it listens, so they are heard together, and sets the same
    /// parameters on each.
    /// </summary>
    private static (float Loudness, float Peak) Hear(string parameters, params IEnumerable<(SoundEvent Sound, float Volume, float Metres)> sounds)
    {
        using var studio = new Studio();
        var seconds = 1.2f;
        foreach (var (sound, volume, metres) in sounds)
        {
            // Grows to the longest sound but stays between 1.2 and 5 seconds: after one of 0.4 it
            // is 1.2, after one of 3 it is 3, and one of 9 makes it 5.
            seconds = Math.Clamp(sound.Seconds, seconds, 5);
            var instance = studio.Audio.Create(sound);
            instance.SetPose(Vector3.UnitZ * metres);
            instance.Volume = volume;
            // "RPMNormalized 0.12,Throttle 0" sets two parameters. The invariant culture keeps the
            // point a decimal point on every machine.
            foreach (var parameter in parameters.Split(',', StringSplitOptions.RemoveEmptyEntries))
                instance.SetParameter(parameter.Split(' ')[0], float.Parse(parameter.Split(' ')[1], CultureInfo.InvariantCulture));
            instance.Start();
        }

        var (left, right) = studio.Listen(seconds);
        // The peak is the higher one of both ears.
        return (Loudness.Momentary(left, right), left.Concat(right).Max(MathF.Abs));
    }
}
