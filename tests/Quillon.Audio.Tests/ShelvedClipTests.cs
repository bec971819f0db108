/*
 * Tests a clip that knows its format from the start but fetches its samples later through a
 * callback, both when that works and when it throws.
 */
namespace Quillon.Audio.Tests;

public sealed class ShelvedClipTests
{
    /// <summary>
    /// A rising ramp with a sum above zero, so that HeardOf can tell it from silence.
    /// </summary>
    private readonly byte[] _packed = PackedSound.Pack(1, [.. Enumerable.Range(0, 1000).Select(static i => (short)(i * 20))]);

    [Fact]
    public void A_sound_is_read_when_it_is_first_wanted_and_then_plays_from_its_start()
    {
        var readings = 0;
        var clip = ShelvedClip.Of(new MemoryStream(_packed), () =>
        {
            readings++;
            return new MemoryStream(_packed);
        });
        // Channels and length are known before the callback has run even once.
        Assert.Equal((1, 1000, 0), (clip.Channels, clip.Frames, readings));

        Await(clip);

        Assert.Equal((HeardOf(new PackedClip(_packed)), 1), (HeardOf(clip), readings));
    }

    [Fact]
    public void One_that_can_no_longer_be_read_is_silent_and_holds_nobody_up()
    {
        var clip = ShelvedClip.Of(new MemoryStream(_packed), static () => throw new IOException("The disk is gone"));

        Await(clip);

        // Await has passed by now, so a failed reading also counts as prepared, and the length is
        // still there to read.
        Assert.Equal(0, HeardOf(clip));
    }

    /// <summary>
    /// Prepare is asked again and again until it says yes, as the reading may take a while; after a
    /// minute the test fails.
    /// </summary>
    private static void Await(AudioClip clip) => Assert.True(SpinWait.SpinUntil(clip.Prepare, TimeSpan.FromMinutes(1)));

    private static float HeardOf(AudioClip clip)
    {
        var heard = new float[clip.Frames];
        clip.Read(0, heard);
        return heard.Sum();
    }
}
