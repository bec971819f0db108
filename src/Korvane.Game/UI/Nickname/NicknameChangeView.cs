/*
 * Asks for a first and a last name and hands both to Confirmed. Submitting the first name moves on
 * to the last, and submitting that confirms, as the button does. Checking the names and closing
 * the view are left to the listener, which can use SetDescription and TakeKeys to ask again.
 */
using Korvane.Game.Infrastructure.Validation;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Nickname;

/// <summary>The staff insist on another name, so there is no way out but to choose one.</summary>
public sealed class NicknameChangeView : BaseView
{
    /// <summary>
    /// The limits are taken from StringValidator, so the fields follow when those lengths change.
    /// </summary>
    private readonly TextInput _firstName = new("_nicknameFirst") { Limit = StringValidator.NameMaxLength };
    private readonly TextInput _lastName = new("_nicknameLast") { Limit = StringValidator.SecondNameMaxLength };
    private readonly Label _description = new() { Wraps = true, Color = Palette.Dim };

    public NicknameChangeView()
    {
        FreesCursor = true;
        _firstName.Submitted += _ => _lastName.Focus();
        _lastName.Submitted += _ => Confirm();
        Content = new Window("_nicknameTitle")
        {
            _description,
            new Row(gap: 12) { _firstName.Growing(), _lastName.Growing() },
            new Row(justify: Justify.End) { new Button("_nicknameConfirm", Confirm, tone: Tone.Accent) { Shortcut = "enter" } },
        }.Sized(480);
        Add(Content);
    }

    /// <summary>
    /// First name, then last name.
    /// </summary>
    public event Action<string, string>? Confirmed;

    /// <param name="text">Ready to read.</param>
    public void SetDescription(string text) => _description.Text = text;

    /// <summary>The name that has to be typed again.</summary>
    public void TakeKeys(bool isFirstName) => (isFirstName ? _firstName : _lastName).Focus();

    public override void Activate()
    {
        base.Activate();
        TakeKeys(isFirstName: true);
    }

    /// <summary>
    /// Both texts go out as typed, empty ones included.
    /// </summary>
    private void Confirm() => Confirmed?.Invoke(_firstName.Text, _lastName.Text);
}
