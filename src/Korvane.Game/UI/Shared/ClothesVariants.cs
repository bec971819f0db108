using System.Globalization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>The colours in which something can be had, numbered.</summary>
public sealed class ClothesVariants : Row
{
    private const float Size = 38;

    private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet);
    private static readonly ButtonLook Chosen = Marked(Surfaces.CardChosen), ChosenForKv = Marked(Surfaces.CardChosenForKv);

    private readonly List<Button> _buttons = [];

    public ClothesVariants(string key) : base(gap: 8) => Add(new Label(key) { Color = Palette.Dim, Grow = 1 });

    /// <summary>Counted from 0; also when it is chosen already.</summary>
    public event Action<uint>? Selected;

    /// <summary>Without any it is out of sight.</summary>
    public void Fill(int count, uint selected, bool isForKv = false)
    {
        Visible = count > 0;
        for (var i = _buttons.Count; i < count; i++)
        {
            var index = (uint)i;
            var button = new Button(onClick: () => Selected?.Invoke(index)) { new Label { Text = (i + 1).ToString(CultureInfo.InvariantCulture), Role = TextRole.Strong } };
            _buttons.Add(button.Sized(Size, Size));
            Add(button);
        }

        for (var i = 0; i < _buttons.Count; i++)
            (_buttons[i].Visible, _buttons[i].Look) = (i < count, i != selected ? Plain : isForKv ? ChosenForKv : Chosen);
    }

    private static ButtonLook Marked(Surface surface) => Plain with { Normal = surface with { Corners = 10 }, Hover = surface with { Corners = 10 } };
}
