using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Buttons;

/// <summary>A tab with an icon. Its owner says which one is active; that one can't be chosen again.</summary>
public sealed class SwitchTabButton : Control
{
    private const float InactiveOpacity = 0.4f;

    private static readonly Surface Inactive = Surfaces.CardHover with
    {
        Fill = Surfaces.CardHover.Fill * Color.White.WithAlpha(InactiveOpacity), Border = Color.Clear,
    };

    private readonly Image _icon;
    private readonly Label _text;

    public SwitchTabButton(string key, MaterialIconKind icon) : base(gap: 10, padding: new Edges(14, 10), justify: Justify.Start)
    {
        Add(_icon = Pieces.Icon(icon));
        Add(_text = new Label(key, TextRole.Strong));
        OnPress(() => (IsActive ? ClickedAgain : Click)?.Invoke(this));
        Initialize();
    }

    public event Action<SwitchTabButton>? Click;

    /// <summary>Nothing changes, but the click has taken the keyboard from the page.</summary>
    public event Action<SwitchTabButton>? ClickedAgain;

    public bool IsActive
    {
        get;
        set
        {
            Set(ref field, value);
            (_icon.Tint, _text.Color) = value ? (Palette.Accent, Color.White) : (Palette.Dim, Palette.Dim);
        }
    }

    public void Initialize() => IsActive = false;

    protected override void OnPaint(DrawList list) => list.Box(Rect.Local, Inactive, Surfaces.CardHover, IsActive ? 1 : Glow * 0.5f);
}
