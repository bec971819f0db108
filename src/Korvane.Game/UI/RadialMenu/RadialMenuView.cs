using System.Numerics;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.RadialMenu;

/// <summary>Buttons in a ring. The middle says what the pointer is on.</summary>
public sealed class RadialMenuView : BaseView
{
    private const float Radius = 168, LargeRadius = 205;
    private const int SmallRing = 8;

    private readonly Ring _ring = new(Radius);
    private readonly Disc _disc;
    private readonly Label _chosen = new("", TextRole.Heading) { Wraps = true, TextAlign = 0.5f, Width = 150 };
    private IReadOnlyList<ButtonViewData> _buttons = [];

    public RadialMenuView()
    {
        (FreesCursor, LetsPlayOn) = (true, true);
        _disc = new Disc(_ring);
        _disc.On(PointerKind.Click, data => Click(_ring.IndexAt(data.Position)));
        Content = new Panel
        {
            _disc.At(Place.Center()),
            _ring.At(Place.Center()),
            _chosen.At(Place.Center()),
        }.Sized(600, 600);
        Add(Content.At(Place.Center()));
    }

    /// <summary>By its place in the list.</summary>
    public event Action<int>? ButtonClicked;

    public void Initialize(IReadOnlyList<ButtonViewData> buttons)
    {
        _buttons = buttons;
        _ring.Object.DestroyChildren();
        _ring.Radius = buttons.Count > SmallRing ? LargeRadius : Radius;
        for (var i = 0; i < buttons.Count; i++)
        {
            var number = i;
            var button = new RadialButton(buttons[i]);
            button.On(PointerKind.Enter, _ => Choose(number));
            button.On(PointerKind.Click, _ => Click(number));
            _ring.Add(button);
        }

        Choose(-1);
    }

    private void Choose(int index)
    {
        _disc.Show(index, _buttons.Count, _ring.Radius);
        if (index >= 0)
            RadialButton.Write(_chosen, _buttons[index]);
        else
            _chosen.Text = "";
    }

    private void Click(int index)
    {
        if (index >= 0 && index < _buttons.Count && _buttons[index].IsInteractable)
            ButtonClicked?.Invoke(index);
    }

    private sealed class RadialButton : Control
    {
        public RadialButton(ButtonViewData data)
        {
            var name = new Label { Size = 13, Weight = FontWeight.Medium, Wraps = true, MaxLines = 2, TextAlign = 0.5f, Width = 110 };
            Write(name, data);
            Add(new Column(gap: 6, items: Align.Center, justify: Justify.Center) { Pieces.Icon(data.Sprite, 28), name }.Sized(110, 76));
            (Interactable, Alpha) = (data.IsInteractable, data.IsInteractable ? 1 : 0.35f);
        }

        public static void Write(Label label, ButtonViewData data)
        {
            if (data.UseLocalization)
                label.SetKey(data.LocalizationKey);
            else
                label.Text = data.LocalizationKey;
        }
    }

    /// <summary>The dark ring below the buttons, with the chosen part lit.</summary>
    private sealed class Disc : Widget
    {
        private const float Wide = 68;

        private int _chosen = -1, _count;
        private float _radius = Radius;

        public Disc(Ring ring)
        {
            (Width, Height) = (ring.Radius * 2 + Wide * 2, ring.Radius * 2 + Wide * 2);
            CatchesPointer = true;
        }

        public void Show(int chosen, int count, float radius)
        {
            (_chosen, _count, _radius) = (chosen, count, radius);
            (Width, Height) = ((radius + Wide) * 2, (radius + Wide) * 2);
            Repaint();
        }

        protected override void OnPaint(DrawList list)
        {
            var center = Rect.Local.Center;
            var (outer, step) = (_radius + Wide, 360f / Math.Max(_count, 1));
            list.Arc(center, outer, Wide * 2, 0, 360, Palette.Night.WithAlpha(0.82f));
            list.Arc(center, _radius - Wide, _radius - Wide, 0, 360, Palette.Night.WithAlpha(0.55f));
            for (var i = 0; i < _count && _count > 1; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * step + step / 2));
                list.Line(center + new Vector2(sin, cos) * (_radius - Wide + 12), center + new Vector2(sin, cos) * (outer - 12), 1, Color.White.WithAlpha(0.07f));
            }

            if (_chosen < 0)
                return;

            var (from, to) = (_chosen * step - step / 2, _chosen * step + step / 2);
            list.Arc(center, outer, Wide * 2, from, to, Palette.Accent.WithAlpha(0.15f), roundEnds: false);
            list.Arc(center, outer, 4, from, to, Palette.Accent, roundEnds: false);
        }
    }
}
