using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>Dragging a finger over the right half of the screen turns the camera.</summary>
public sealed class LookInputView : BaseView
{
    public LookInputView() => Add(new TouchLayer { new TouchPad().At(new Place(new(0.4f, 0), new(1, 1), new(0.5f), default)) });
}

/// <summary>Push to talk. Keyboards have keys for it.</summary>
public sealed class VoiceInputView : BaseView, IItemViewManagement
{
    private readonly Panel _microphone = new Panel { Pieces.Icon(MaterialIconKind.Microphone, 18, Palette.Good).At(Place.Center()) }.Painted(Surfaces.Chip);

    public VoiceInputView()
    {
        Add(new TouchLayer { new Column(gap: 14) { MegaphoneButton, Buttons[0] }.At(Place.Left(26, 40)) });
        ShowMegaphoneButton(false);
        Add(_microphone.At(HudPlaces.Microphone));
        IsHeard = false;
    }

    /// <summary>Others can hear the player.</summary>
    public bool IsHeard
    {
        get => _microphone.Visible;
        set => _microphone.Visible = value;
    }

    public GameActionButton MegaphoneButton { get; } = new("Voice/CarMegaphone", MaterialIconKind.Bullhorn);
    public List<GameActionButton> Buttons { get; } = [new("Voice/Voice", MaterialIconKind.Microphone)];

    public IReadOnlyList<ViewItemData> Items => field ??=
    [
        new ViewItemData<GameActionButton>("voice", Buttons, static button => button.CreateCopy()),
    ];

    public void ShowMegaphoneButton(bool isShow) => MegaphoneButton.Visible = isShow;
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
