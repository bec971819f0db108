namespace Quillon.Rendering;

/// <summary>Makes soft backgrounds out of pictures, such as one that a camera has taken. Safe on any thread.</summary>
public static class TextureFilters
{
    extension(Texture texture)
    {
        /// <summary>Half as wide and high, each pixel the average of four.</summary>
        public Texture Halved() => Filter(texture, Math.Max(texture.Width / 2, 1), Math.Max(texture.Height / 2, 1), stride: 2,
            [(0, 0, 1), (1, 0, 1), (0, 1, 1), (1, 1, 1)]);

        /// <summary>First across, then upwards. Halve a large picture before.</summary>
        /// <param name="radius">Pixels to each side.</param>
        public Texture Blurred(int radius)
        {
            var steps = Enumerable.Range(-radius, radius * 2 + 1).Select(step => (Step: step, Weight: radius + 1 - Math.Abs(step))).ToArray();
            var across = Filter(texture, texture.Width, texture.Height, stride: 1, [.. steps.Select(static tap => (tap.Step, 0, tap.Weight))]);
            return Filter(across, texture.Width, texture.Height, stride: 1, [.. steps.Select(static tap => (0, tap.Step, tap.Weight))]);
        }
    }

    private static Texture Filter(Texture from, int width, int height, int stride, (int X, int Y, int Weight)[] taps)
    {
        var (source, pixels, total) = (from.Pixels, new byte[width * height * 4], taps.Sum(static tap => tap.Weight));
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y, sum) = (i / 4 % width * stride, i / 4 / width * stride, total / 2);
            foreach (var tap in taps)
                sum += source[(Math.Clamp(y + tap.Y, 0, from.Height - 1) * from.Width + Math.Clamp(x + tap.X, 0, from.Width - 1)) * 4 + i % 4] * tap.Weight;
            pixels[i] = (byte)(sum / total);
        }

        return new(from.Name, width, height, pixels);
    }
}
