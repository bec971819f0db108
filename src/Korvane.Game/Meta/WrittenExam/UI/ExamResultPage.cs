/*
 * Shows how an exam ended: a sign in a coloured circle with waves behind it, two texts and one
 * button. The constructor builds the widgets once, and Show fills them again for each result. The
 * button only calls the finish callback, so leaving the page is up to the owner.
 */
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>Passed or not, and what somebody has to say about it.</summary>
internal sealed class ExamResultPage : Column
{
    private const float Circle = 116;

    private readonly Image _sign = new(null, 56) { Place = Place.Center() };
    private readonly Panel _circle;
    private readonly WaveEffectUI _wave = new();
    private readonly Label _state = new() { Role = TextRole.Heading, TextAlign = 0.5f, Wraps = true };
    private readonly Label _helper = new() { Color = Palette.Dim, TextAlign = 0.5f, Wraps = true };
    private readonly Button _finish;

    public ExamResultPage(Action finish) : base(gap: 14, items: Align.Center)
    {
        _circle = new Panel { _sign }.Sized(Circle, Circle).At(Place.Center());
        _finish = new Button("_examFinish", finish, tone: Tone.Accent) { Shortcut = "enter", ActionShortcut = "UI/Cancel", MinWidth = 180 };
        Add(new Panel { _wave, _circle }.Sized(300, 220));
        Add(_state.Sized(560));
        Add(_helper.Sized(480));
        Add(new Spacer(6));
        Add(_finish);
    }

    public void Show(FinishWindowData data, bool isPassed)
    {
        // Only the sign follows isPassed. Colours and texts come from data, so the caller has to
        // pass the data that belongs to the same outcome.
        _sign.Picture = Icons.Get(isPassed ? MaterialIconKind.CheckBold : MaterialIconKind.Close);
        _circle.Surface = new Surface { Fill = Fill.Vertical(data.Color1, data.Color2), Corners = Corners.Round };
        _wave.Color = data.WaveColor;
        _state.SetKey(data.ExamStateText);
        _helper.SetKey(data.HelperText);
        // Replaces the key from the constructor, since each outcome can name its own button text.
        _finish.Label!.SetKey(data.FinishButtonText);
    }
}
