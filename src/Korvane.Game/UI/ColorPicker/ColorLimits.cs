namespace Korvane.Game.UI.ColorPicker;

/// <summary>Colours that players may choose: never quite white, black or neon.</summary>
public readonly record struct ColorLimits(float MaxHue, float MinHue, float MaxSaturation, float MinSaturation,
    float MinValue, float MaxValue)
{
    public static ColorLimits Default { get; } = new(1, 0, 0.8f, 0, 0.08f, 0.8f);

    /// <summary>Always opaque.</summary>
    public Color Clamp(Color color)
    {
        var (hue, saturation, value) = color.ToHsv();
        return Color.FromHsv(Math.Clamp(hue, MinHue, MaxHue), Math.Clamp(saturation, MinSaturation, MaxSaturation),
            Math.Clamp(value, MinValue, MaxValue));
    }
}
