/*
 * Packs a sound, reads one stretch of it and compares that with the source samples, since reading
 * may begin and end anywhere in a packet.
 */
namespace Quillon.Audio.Tests;

public sealed class PackedClipTests
{
    [Theory]
    [InlineData(1, 0, 1001, Label = "all of it, with a last packet that isn't full")]
    [InlineData(2, 119, 2, Label = "across the edge of a packet")]
    [InlineData(2, 130, 7, Label = "inside of one packet")]
    [InlineData(2, 333, 668, Label = "from anywhere to the end")]
    public void Any_stretch_sounds_like_the_original(int channels, int start, int frames)
    {
        // The samples of the channels alternate, and the second channel swings twice as fast, so
        // mixing them up would show.
        short[] original = [.. Enumerable.Range(0, 1001 * channels).Select(i => (short)(20_000 * MathF.Sin(i / channels * (i % channels + 1) * 0.06f)))];
        var heard = new float[frames * channels];

        new PackedClip(PackedSound.Pack(channels, original)).Read(start, heard);

        // Packing may lose a little: 0.0005 is about 16 steps of a 16-bit sample.
        Assert.All(heard, (sample, i) => Assert.Equal(original[start * channels + i] / 32768f, sample, 0.0005f));
    }
}
