/*
 * Lays out one framed card with a portrait, a title, a promise and three facts, and a signature
 * under it. The constructor fixes what tells one kind of card from another, and SetInfo fills in
 * the holder. DocsView makes two of them, for the medical and the army page.
 */
using System.Globalization;
using Korvane.Game.Meta.Documents;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>The card of those who have served. What everybody shows a doctor looks the same.</summary>
public sealed class ArmyTicketView : BaseDocView
{
    private readonly FactRow _id = new("_docsNumber"), _name = new("_docsName"), _sex = new("_docsSex");
    private readonly Signature _sign = new();
    private readonly Portrait _avatar = new(size: 96);

    /// <param name="promise">What the card is good for.</param>
    public ArmyTicketView(MaterialIconKind icon, string title, string promise)
    {
        Add(new Row(gap: 26, padding: new Edges(22), items: Align.Start)
        {
            _avatar,
            new Column(gap: 12)
            {
                new Row(gap: 10) { Pieces.Icon(icon, 26, Palette.Good), new Label(title, TextRole.Heading) },
                new Label(promise, TextRole.Caption) { Wraps = true },
                Pieces.Line(), _id, _name, _sex,
            }.Growing(),
        }.Painted(Surfaces.Card));
        Add(_sign);
    }

    /// <summary>
    /// Overwrites values and adds no widgets, so it can be called again for another holder. The
    /// name goes to three places: portrait, row and signature.
    /// </summary>
    public override void SetInfo(ProfileViewData data)
    {
        _avatar.Show(data.Name);
        (_id.Value, _name.Value, _sex.Value) = (data.Id.ToString(CultureInfo.InvariantCulture), data.Name, data.Sex);
        _sign.Show(data.Name);
    }
}
