using System.Globalization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>A whole number. What can't be read as one answers 0.</summary>
public sealed class NumberInputPopUp : PopUp
{
    private readonly Action<bool, int> _onConfirm;
    private readonly TextInput _input = new("_popUpNumber", InputContent.Integer) { Height = 46 };

    public NumberInputPopUp(string header, string content, Action<bool, int> onConfirm) : base(header, content)
    {
        _onConfirm = onConfirm;
        _input.Submitted += _ => Confirm();
        AddBody(_input);
        AddButtons(new Button("_popUpNo", Decline) { Shortcut = "escape" }, new Button("_popUpDone", Confirm, tone: Tone.Accent));
    }

    public override void Decline() => Answer(() => _onConfirm(false, 0));

    protected override void OnStarted()
    {
        base.OnStarted();
        _input.Focus();
    }

    private void Confirm() => Answer(() => _onConfirm(true, Parse(_input.Text)));

    private static int Parse(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
