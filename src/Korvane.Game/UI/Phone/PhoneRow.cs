using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Phone;

/// <summary>A line in a list of the phone: a person or a sign, what it is, a few words about it, and a number or time at the right.</summary>
public sealed class PhoneRow : Control
{
    public const float RowHeight = 56;

    private const float IconSize = 20;

    private static readonly Surface Lit = new() { Fill = Color.White.WithAlpha(0.1f), Corners = 14 };

    private readonly Portrait _portrait = new(size: 38);
    private readonly Panel _badge;
    private readonly Image _icon, _paint = new(null, IconSize);
    private readonly Label _title = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _note = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly Label _aside = new() { Role = TextRole.Caption, MaxLines = 1 };

    public PhoneRow(params ReadOnlySpan<Widget> buttons) : base(gap: 11, padding: new Edges(8, 7), justify: Justify.Start)
    {
        Height = RowHeight;
        Add(_portrait);
        Add(_badge = new Panel { (_icon = new Image(null, IconSize)).At(Place.Center()), _paint.At(Place.Center()) }.Sized(38, 38));
        Add(new Column(gap: 1) { new Row(gap: 8) { _title.Growing(), _aside }, _note }.Growing());
        foreach (var button in buttons)
            Add(button);
        On(PointerKind.Click, data =>
        {
            if (data.Button == 0 && IsInteractable)
                Chosen?.Invoke();
        });
    }

    /// <summary>What a click does; the row may stand for something else later.</summary>
    public Action? Chosen { get; set; }

    /// <param name="title">Like the others it is shown letter by letter: players write names and messages.</param>
    public PhoneRow ShowPerson(string title, string note = "", string aside = "", Color? color = null)
    {
        (_portrait.Visible, _badge.Visible) = (true, false);
        _portrait.Show(char.IsAsciiDigit(title.FirstOrDefault()) ? null : title); // a mere number is a stranger's
        return ShowTexts(Words.Plain(title), note, aside, color);
    }

    public PhoneRow ShowThing(Picture? icon, Color tint, Words title = default, string note = "", string aside = "")
    {
        (_portrait.Visible, _badge.Visible) = (false, true);
        (_icon.Picture, _icon.Tint, _badge.Surface) = (icon, tint, Surfaces.Tinted(tint, 11));
        return ShowTexts(title, note, aside, null);
    }

    /// <summary>In its own paint. The row stays one for vehicles.</summary>
    public PhoneRow ShowVehicle(VehicleViewItemData vehicle)
    {
        (_paint.Picture, _paint.Tint) = (vehicle.IconData?.PaintMask, vehicle.IconColor);
        return ShowThing(vehicle.IconData?.Icon, Palette.Ink, Words.Key(vehicle.Name));
    }

    /// <summary>For a thing that has a name in each language; its sign stays.</summary>
    public PhoneRow ShowName(string key, string aside = "")
    {
        _title.SetKey(key);
        (_aside.Text, _aside.Visible) = (aside, aside.Length > 0);
        return this;
    }

    protected override void OnPaint(DrawList list) => list.Box(Rect.Local, Surface.None, Lit, Chosen is null ? 0 : Glow); // nobody clicks on what does nothing

    private PhoneRow ShowTexts(Words title, string note, string aside, Color? color)
    {
        title.ShowOn(_title);
        _title.Color = color;
        (_note.Text, _note.Visible) = (note.ReplaceLineEndings(" "), note.Length > 0);
        (_aside.Text, _aside.Visible) = (aside, aside.Length > 0);
        return this;
    }
}
