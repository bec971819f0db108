using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone;

/// <summary>The bar at the top: what time it is, whether it can be reached, and what is left of the battery.</summary>
public sealed class PhoneIndicatorsView : Panel
{
    private readonly Label _timeText = new() { Role = TextRole.Number, Place = Place.TopLeft(26, 14) };
    private readonly Image _signal = Pieces.Icon(MaterialIconKind.SignalCellular3, 14);
    private readonly ProgressBar _sliderBattery = new(1, 8) { Fill = Palette.Ink, Width = 20, Place = Place.Left(2) };

    public PhoneIndicatorsView()
    {
        (Place, Height) = (Place.TopEdge(), 44);
        Add(_timeText);
        Add(new Panel().Painted(Surfaces.Round(Color.Black)).Sized(13, 13).At(Place.Top(17)));
        Add(new Row(gap: 6)
        {
            _signal,
            new Panel { _sliderBattery }.Painted(new Surface { Corners = 5, Border = Palette.Dim }).Sized(24, 12),
        }.At(Place.TopRight(24, 17)));
    }

    /// <summary>The same time once more, for the home screen.</summary>
    public Label LargeTime { get; } = new() { Role = TextRole.Number, Size = 62, Weight = FontWeight.Medium, Glow = Color.Black.WithAlpha(0.25f) };

    public void SetTime(string time) => _timeText.Text = LargeTime.Text = time;

    public void SetFlightMode(bool isOn) => _signal.Picture = Icons.Get(isOn ? MaterialIconKind.Airplane : MaterialIconKind.SignalCellular3);

    /// <param name="value">0 to 1.</param>
    public void SetBattery(float value) => (_sliderBattery.Value, _sliderBattery.Fill) = (value, value < 0.2f ? Palette.Bad : Palette.Ink);
}
