/*
 * Draws sounds as spectrograms side by side and saves them as one PNG. SaveSheet gives each sound
 * a tile, Draw goes through its columns and takes a spectrum from Levels for each, and Glow turns
 * the level at each height into a colour. Brightness is relative to each sound's own peak, so
 * tiles can't be compared for loudness.
 */
using Quillon.Audio;
using SkiaSharp;

namespace Korvane.Content.Tests.Audio;

/// <summary>Pictures of sounds: time runs to the right, pitch upwards from 40 Hz to 20 kHz, loudness glows.</summary>
internal static class Spectrogram
{
    private const int Window = 2048;
    private const int Width = 248;
    private const int Height = 120;
    private const int Gap = 4;

    public static void SaveSheet(string path, IReadOnlyList<float[]> sounds, int columns = 5)
    {
        // The number of rows is rounded up: seven sounds in five columns need two.
        using var sheet =
            new SKBitmap(columns * (Width + Gap), (sounds.Count + columns - 1) / columns * (Height + Gap));
        sheet.Erase(new SKColor(24, 24, 32));
        for (var i = 0; i < sounds.Count; i++)
            Draw(sheet, i % columns * (Width + Gap), i / columns * (Height + Gap), sounds[i]);

        using var data = sheet.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(path, data.ToArray());
    }

    private static void Draw(SKBitmap sheet, int left, int top, float[] sound)
    {
        // The small addend avoids a division by zero for silence. An empty sound throws in Max.
        var peak = sound.Max(MathF.Abs) + 1e-6f;
        for (var x = 0; x < Width; x++)
        {
            // The long keeps x times the length from overflowing, which an int would do beyond
            // some 8.6 million samples. Half a window is taken off to centre it on the column.
            var levels = Levels(sound, (int)((long)x * sound.Length / Width) - Window / 2);
            for (var y = 0; y < Height; y++)
            {
                // Equal steps in height are equal intervals: the lowest row is 40 Hz, and 500
                // times that would lie one row above the top.
                var bin = 40 * MathF.Pow(500, (Height - 1 - y) / (float)Height) * Window / AudioFormat.SampleRate;
                var level = MathF.Max(levels[(int)bin], levels[Math.Min(levels.Length - 1, (int)bin + 1)]);
                // From −85 dB below the peak, which is black, to −5 dB, which is full heat.
                sheet.SetPixel(left + x, top + y, Glow((AudioFormat.ToDecibels(level / peak) + 85) / 80));
            }
        }
    }

    private static float[] Levels(float[] sound, int start)
    {
        var (real, imaginary) = (new float[Window], new float[Window]);
        for (var i = 0; i < Window; i++)
        {
            // What lies before the start or after the end stays 0, so the first and last columns
            // work too.
            if (start + i >= 0 && start + i < sound.Length)
                real[i] = sound[start + i] * (0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window));
        }

        Transform(real, imaginary);
        // A full-scale sine under this window sums to a quarter of its length, so the division
        // brings it to about 1.
        return [.. Enumerable.Range(0, Window / 2)
            .Select(i => MathF.Sqrt(real[i] * real[i] + imaginary[i] * imaginary[i]) / (Window / 4))];
    }

    /// <summary>The fast Fourier transform, in place.</summary>
    private static void Transform(Span<float> real, Span<float> imaginary)
    {
        // The length has to be a power of two, as it is halved down to 1.
        var n = real.Length;
        if (n == 1)
            return;

        // Even samples go to the first half and odd ones to the second; each half is transformed
        // alone and then combined.
        Span<float> a = new float[n], b = new float[n];
        for (var i = 0; i < n / 2; i++)
        {
            (a[i], b[i]) = (real[2 * i], imaginary[2 * i]);
            (a[n / 2 + i], b[n / 2 + i]) = (real[2 * i + 1], imaginary[2 * i + 1]);
        }

        Transform(a[..(n / 2)], b[..(n / 2)]);
        Transform(a[(n / 2)..], b[(n / 2)..]);
        for (var i = 0; i < n / 2; i++)
        {
            var (sin, cos) = MathF.SinCos(-MathF.Tau * i / n);
            var (x, y) = (a[n / 2 + i] * cos - b[n / 2 + i] * sin, a[n / 2 + i] * sin + b[n / 2 + i] * cos);
            (real[i], imaginary[i]) = (a[i] + x, b[i] + y);
            (real[n / 2 + i], imaginary[n / 2 + i]) = (a[i] - x, b[i] - y);
        }
    }

    private static SKColor Glow(float heat)
    {
        heat = Math.Clamp(heat, 0, 1);
        // Heat 0 is black. Red rises first, green follows from 0.5, and blue fades after 0.45 but
        // returns above 0.8, so full heat is a pale yellow.
        return new SKColor(Part(heat * 2.2f - 0.3f), Part(heat * 2.2f - 1.1f),
            Part(heat < 0.45f ? heat * 1.6f : 1.1f - heat * 1.2f + MathF.Max(0, heat - 0.8f) * 4));

        static byte Part(float value) => (byte)(255 * Math.Clamp(value, 0, 1));
    }
}
