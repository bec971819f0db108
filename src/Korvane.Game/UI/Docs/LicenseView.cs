/*
 * Shows the holder's licences as cards in a scrolling grid of two columns, or a note when there
 * are none. SetInfo builds the cards anew from the data each time, taking icon and colour from a
 * fixed table.
 */
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>A card for each licence.</summary>
public sealed class LicenseView : BaseDocView
{
    /// <summary>
    /// Decides which licences can be seen: one without an entry here gets no card.
    /// </summary>
    private static readonly Dictionary<ELicense, (MaterialIconKind Icon, Color Color)> Cards = new()
    {
        [ELicense.DriverA] = (MaterialIconKind.Motorbike, Palette.Accent),
        [ELicense.DriverB] = (MaterialIconKind.Car, Palette.Accent),
        [ELicense.DriverD] = (MaterialIconKind.Truck, Palette.Accent),
        [ELicense.DriverPlane] = (MaterialIconKind.Airplane, Palette.Info),
        [ELicense.Gun] = (MaterialIconKind.Target, Palette.Bad),
        [ELicense.Business] = (MaterialIconKind.Store, Palette.Good),
        [ELicense.Lawyer] = (MaterialIconKind.Gavel, Palette.Phone),
        [ELicense.ArmyTicket] = (MaterialIconKind.ShieldStar, Palette.Good),
        [ELicense.Fishing] = (MaterialIconKind.Fish, Palette.Info),
    };

    private readonly Grid _content = new(2, gap: 12);
    private readonly EmptyNote _empty = new(MaterialIconKind.CardAccountDetailsOutline, "_docsNoLicences");

    public LicenseView() => Add(new Panel
    {
        new ScrollView { _content }.At(Place.Fill()),
        _empty,
    }.Growing());

    public override void SetInfo(ProfileViewData data)
    {
        // The cards of the previous call have to go first, or a second call would add its cards
        // below them.
        _content.Object.DestroyChildren();
        _empty.Visible = data.Licenses.Count == 0;
        foreach (var license in data.Licenses)
        {
            // The text key below is put together from the enum member's name, so DriverA reads
            // "_licenseDriverA". Renaming a member, or adding one, needs a text to match, besides
            // the entry in Cards.
            if (Cards.TryGetValue(license, out var card))
                _content.Add(new Row(gap: 14, padding: new Edges(14, 12))
                {
                    Pieces.Badge(card.Icon, card.Color, 46),
                    new Column(gap: 2)
                    {
                        new Label($"_license{license}", TextRole.Strong) { Wraps = true },
                        new Label("_docsValid", TextRole.Caption),
                    }.Growing(),
                }.Painted(Surfaces.Card));
        }
    }
}
