using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The way to the server and back, and frames per second. The settings show it, whatever scene is on.</summary>
public sealed class FPSView : BaseView, IUpdate
{
    private const int UpdateRate = 3; // times a second

    private readonly Label _current = new() { Role = TextRole.Number, Width = 40, Height = 20, TextAlign = 1, Glow = Color.Black.WithAlpha(0.6f) };
    private float _timeLeft;
    private int _frameCount;

    public FPSView()
    {
        Order = 80;
        BlocksPointer = false;
        Add(new Row { new PingView(), _current }.At(Place.TopRight(6, 4)));
    }

    public void Update(float delta)
    {
        _frameCount++;
        _timeLeft += Host.Time.UnscaledDelta;
        if (_timeLeft <= 1f / UpdateRate)
            return;

        Span<char> text = stackalloc char[8];
        MathF.Round(_frameCount / _timeLeft).TryFormat(text, out var length, "0");
        _current.SetText(text[..length]);
        (_timeLeft, _frameCount) = (0, 0);
    }
}
