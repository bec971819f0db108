using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>
/// Dragging a finger turns the camera wherever nothing else lies, and so does the mouse beside a screen that lets the player look
/// round.
/// </summary>
public sealed class LookInputView : BaseView, IUpdate
{
    private readonly TouchPad _pad = new();

    public LookInputView() => Add(_pad.At(Place.Fill()));

    public void Update(float delta)
    {
        var input = Host.Get<InputSystem>().State;
        _pad.BlocksPointer = input.Device == InputDevice.Touch || input.LooksByDragging;
    }
}

/// <summary>Push to talk. Keyboards have keys for it, and officers in their car one more.</summary>
public sealed class VoiceInputView : BaseView, IItemViewManagement
{
    private readonly Image _bullhorn = Pieces.Icon(MaterialIconKind.Bullhorn, 18);
    private readonly Row _megaphone;
    private readonly Panel _microphone = new Panel { Pieces.Icon(MaterialIconKind.Microphone, 18, Palette.Good).At(Place.Center()) }.Painted(Surfaces.Chip);

    public VoiceInputView()
    {
        Add(new TouchLayer { Buttons[0].At(HudPlaces.Voice), MegaphoneButton.At(HudPlaces.MegaphoneButton) });
        _megaphone = new Row(gap: 8, padding: new Edges(8, 5)) { _bullhorn, new KeyName("Voice/CarMegaphone") { TakesRoomWithoutKey = false } };
        Add(_megaphone.Painted(Surfaces.Chip).At(HudPlaces.Megaphone));
        ShowMegaphoneButton(false);
        IsMegaphoneOn = false;
        Add(_microphone.At(HudPlaces.Microphone));
        IsHeard = false;
    }

    /// <summary>Others can hear the player.</summary>
    public bool IsHeard
    {
        get => _microphone.Visible;
        set => _microphone.Visible = value;
    }

    /// <summary>The street hears the player.</summary>
    public bool IsMegaphoneOn
    {
        set => _bullhorn.Tint = value ? Palette.Good : Palette.Dim;
    }

    public GameActionButton MegaphoneButton { get; } = new("Voice/CarMegaphone", MaterialIconKind.Bullhorn);
    public List<GameActionButton> Buttons { get; } = [new("Voice/Voice", MaterialIconKind.Microphone)];

    public IReadOnlyList<ViewItemData> Items => field ??=
    [
        new ViewItemData<GameActionButton>("voice", Buttons, static button => button.CreateCopy()),
    ];

    public void ShowMegaphoneButton(bool isShow) => MegaphoneButton.Visible = _megaphone.Visible = isShow;
}

/// <summary>Opens the radio of a vehicle, for everybody in it.</summary>
public sealed class RadioInputView : BaseView, IItemViewManagement
{
    public RadioInputView() => Add(Buttons[0].At(HudPlaces.Radio));

    public event Action? ButtonClicked
    {
        add => Buttons.ForEach(button => button.Pressed += value);
        remove => Buttons.ForEach(button => button.Pressed -= value);
    }

    public IReadOnlyList<ViewItemData> Items => field ??= [new ViewItemData<OptionalButton>("radio", Buttons, static button => button.CreateCopy())];

    public List<OptionalButton> Buttons { get; } = [new(MaterialIconKind.Radio)];
}
