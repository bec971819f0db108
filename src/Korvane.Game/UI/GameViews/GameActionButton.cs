using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>A button of the HUD: what it does as a picture. An offer also shows the key that does the same.</summary>
public sealed class GameActionButton : TouchControl
{
    private const float OfferWidth = 190, FoldedWidth = 88;

    private readonly string _action;
    private readonly MaterialIconKind _icon;
    private readonly string? _captionKey;
    private readonly Label? _caption; // only an offer has words

    /// <param name="action">Map and name of what it holds down while it is pressed, such as "Player/Jump".</param>
    /// <param name="captionKey">Makes it an offer that comes and goes: wide, and with words.</param>
    public GameActionButton(string action, MaterialIconKind icon, string? captionKey = null)
    {
        (_action, _icon, _captionKey) = (action, icon, captionKey);
        Icon = new Image(Icons.Get(icon), captionKey is null ? HudPlaces.Finger / 2 : 20) { Tint = Palette.Ink };
        if (captionKey is null)
        {
            (Width, Height, Surface) = (HudPlaces.Finger, HudPlaces.Finger, Surfaces.Chip with { Corners = Corners.Round });
            Add(Icon.At(Place.Center()));
        }
        else
        {
            (Width, Height, Alpha) = (OfferWidth, 44, 0);
            _caption = new Label(captionKey, TextRole.Strong) { Grow = 1 };
            Add(new Row(gap: 8, padding: new Edges(14, 0, 12, 0)) { Icon, _caption, new KeyName(action) }.Painted(Surfaces.Chip).At(Place.Fill()));
        }

        On(PointerKind.Down, _ => Hold(true));
        On(PointerKind.Up, _ => Hold(false));
    }

    public Image Icon { get; }

    /// <summary>An offer without its words.</summary>
    public bool IsFolded
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Width = value ? FoldedWidth : OfferWidth;
            _caption?.Visible = !value;
        }
    }

    /// <summary>Looks the same and does the same.</summary>
    public GameActionButton CreateCopy()
    {
        var copy = new GameActionButton(_action, _icon, _captionKey);
        (copy.Icon.Picture, copy.Icon.Tint) = (Icon.Picture, Icon.Tint);
        if (_caption is { Key: { } key })
            copy._caption!.SetKey(key);
        (copy.Interactable, copy.BlocksPointer, copy.Alpha) = (Interactable, BlocksPointer, Interactable ? 1 : 0);
        return copy;
    }

    public void Display(bool isVisible, float duration = 0.25f) => WidgetTweens.Display(this, isVisible, duration);

    /// <summary>Looks like what a press would act on.</summary>
    public void Show(TriggerTypeSprite look, string? captionKey = null)
    {
        Icon.Picture = PointOffer.PictureOf(look, captionKey);
        _caption?.SetKey(captionKey ?? look.CaptionKey);
    }

    private void Hold(bool isDown)
    {
        var bindings = Host.Get<InputSystem>().Find(_action).Bindings;
        var own = bindings.FirstOrDefault(binding => binding.Control.Device == "screen") ?? bindings[0];
        Write(own.Control.Path, isDown ? Vector2.UnitX : default);
    }
}
