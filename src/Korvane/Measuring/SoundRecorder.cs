/*
 * Collects interleaved stereo samples in two lists, one for each channel, until they are saved.
 * Saving empties the lists, writes the samples as a 16-bit WAV file and prints the loudness of the
 * whole and of each two seconds. Both lists must keep the same length, since they are measured and
 * written side by side.
 */
using System.Text;
using Quillon.Audio;

namespace Korvane.Measuring;

/// <summary>Takes down what a player hears, and tells how loud it was.</summary>
internal sealed class SoundRecorder
{
    private const int BytesPerSample = 2, Channels = 2, HeaderBytes = 44, PcmFormat = 1;
    private const float SecondsPerLine = 2;
    private const int MostSeconds = 600; // of memory; what is older is lost

    private readonly List<float> _left = [], _right = [];

    public void Hear(ReadOnlySpan<float> stereo)
    {
        // Checked before adding, so the lists may pass the limit by one block; then the older half
        // goes, which leaves about 300 seconds.
        if (_left.Count > MostSeconds * AudioFormat.SampleRate)
        {
            _left.RemoveRange(0, _left.Count / 2);
            _right.RemoveRange(0, _right.Count / 2);
        }

        // Left comes first in each pair, so the block must hold an even number of samples.
        for (var i = 0; i < stereo.Length; i += Channels)
        {
            _left.Add(stereo[i]);
            _right.Add(stereo[i + 1]);
        }
    }

    /// <summary>Saves what was heard since the last time, and prints its loudness as a whole and from moment to moment.</summary>
    /// <param name="file">A name that ends with .wav.</param>
    public void Save(string file)
    {
        var (left, right, length) = (_left.ToArray(), _right.ToArray(), (int)(SecondsPerLine * AudioFormat.SampleRate));
        _left.Clear();
        _right.Clear();
        if (left.Length == 0)
            return;

        Write(file, left, right);
        // Five seconds give two moments, and the last second is left out; a recording of one
        // second still gives one, which Part cuts to what there is.
        var moments = Enumerable.Range(0, Math.Max(left.Length / length, 1)).Select(i => Loudness.Integrated(Part(left, i), Part(right, i)));
        var (seconds, loudness, peak) = (left.Length / (float)AudioFormat.SampleRate, Loudness.Integrated(left, right), left.Concat(right).Max(MathF.Abs));
        Console.WriteLine(FormattableString.Invariant($"{file}: {seconds:0.0} s, {loudness:0.0} LUFS, peak {peak:0.00}"));
        Console.WriteLine($"  every {SecondsPerLine:0} s: {string.Join(' ', moments.Select(static moment => $"{moment:0}"))}");

        ReadOnlySpan<float> Part(float[] samples, int number) => samples.AsSpan(number * length, Math.Min(length, samples.Length - number * length));
    }

    private static void Write(string file, float[] left, float[] right)
    {
        var bytes = left.Length * Channels * BytesPerSample;
        using var writer = new BinaryWriter(File.Create(file), Encoding.ASCII);
        writer.Write("RIFF"u8);
        // RIFF counts what follows its first 8 bytes: 36 of the header and the samples.
        writer.Write(HeaderBytes - 8 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)PcmFormat);
        writer.Write((short)Channels);
        writer.Write(AudioFormat.SampleRate);
        writer.Write(AudioFormat.SampleRate * Channels * BytesPerSample);
        writer.Write((short)(Channels * BytesPerSample));
        writer.Write((short)(BytesPerSample * 8));
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < left.Length; i++)
        {
            // Without the clamp a sample beyond 1 would not fit into 16 bits. Full scale becomes
            // 32767 or -32767.
            writer.Write((short)(Math.Clamp(left[i], -1, 1) * short.MaxValue));
            writer.Write((short)(Math.Clamp(right[i], -1, 1) * short.MaxValue));
        }
    }
}
