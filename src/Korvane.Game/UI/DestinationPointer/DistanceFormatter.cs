using Korvane.Game.Infrastructure;
using Quillon.Localization;

namespace Korvane.Game.UI.DestinationPointer;

/// <summary>Distances as people read them: "999 m", "1.23 km". Works each frame without leaving anything behind.</summary>
public sealed class DistanceFormatter : IDisposable
{
    private readonly Texts _texts;
    private readonly DestinationPointerPresenterConfig _config;
    private string _metres = "", _kilometres = "";

    public DistanceFormatter(Texts texts, DestinationPointerPresenterConfig config)
    {
        (_texts, _config) = (texts, config);
        _texts.Changed += ReadUnits;
        ReadUnits();
    }

    public void Dispose() => _texts.Changed -= ReadUnits;

    /// <summary>Never more than is left, and from a kilometre on in kilometres.</summary>
    internal static decimal Round(float metres) =>
        metres >= 1000 ? Math.Round((decimal)metres / 1000, 2, MidpointRounding.AwayFromZero) : Math.Floor((decimal)metres);

    /// <returns>How many characters of the text were written.</returns>
    public int Format(float metres, Span<char> text)
    {
        Round(metres).TryFormat(text, out var length, "0.##", _texts.Culture);
        var unit = metres >= 1000 ? _kilometres : _metres;
        text[length++] = ' ';
        unit.CopyTo(text[length..]);
        return length + unit.Length;
    }

    private void ReadUnits() => (_metres, _kilometres) = (NameOf(EMeasurementLengthUnit.M), NameOf(EMeasurementLengthUnit.Km));

    private string NameOf(EMeasurementLengthUnit unit) => _texts.Get(_config.MeasurementUnitLocalizationKey[unit]);
}
