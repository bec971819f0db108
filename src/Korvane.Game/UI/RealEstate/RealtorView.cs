/*
 * Leads the player through three panels of one window: kinds of homes, the homes of the chosen
 * kind, and the details of one home. Each step raises an event with an id, and the listener
 * answers by calling InitializeClasses, InitializeInformation or OpenInformation, which fill a
 * panel and bring it to the front through Open. The chosen kind is remembered between the steps,
 * since the later panels take a price and a name from it. The back buttons only switch panels and
 * ask for nothing.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.RealEstate;

/// <summary>Kinds of homes, the homes of one kind, and the details that the player has paid for.</summary>
public sealed class RealtorView : BaseView
{
    private readonly Row _classes = new(gap: 10, items: Align.Stretch);
    private readonly Column _listings = new(gap: 8);
    private readonly Widget _noListings, _listingsPanel, _detailsPanel;
    private readonly Label _name = new() { Role = TextRole.Title, Wraps = true };
    private readonly FactRow _class = new("_homeClass"), _price = new("_homePrice"), _rent = new("_homeTaxDay"), _parking = new("_homeParking");
    /// <summary>
    /// Set by a click on a tile. InitializeInformation reads the price of the details from it and
    /// OpenInformation the name of the kind, so both rely on a kind having been chosen first.
    /// </summary>
    private RealtorClassData _selectedClass;
    /// <summary>
    /// The home whose details are open; the marker button sends its Id.
    /// </summary>
    private RealtorInformation _selected;

    public RealtorView()
    {
        FreesCursor = true;
        _noListings = new EmptyNote(MaterialIconKind.HomeHeart, "_realtorNone");
        _listingsPanel = new Column(gap: 14) { _listings, _noListings, new Button("_realtorBack", () => Open(_classes)) };
        _detailsPanel = new Column(gap: 14)
        {
            _name,
            new Column(gap: 10, padding: 16) { _class, _price, _rent, _parking }.Painted(Surfaces.Card),
            new Row(gap: 10)
            {
                new Button("_realtorBack", () => Open(_listingsPanel!)).Growing(),
                new Button("_realtorWay", () => PlaceMarkerRequested?.Invoke(_selected.Id), Icons.Get(MaterialIconKind.MapMarkerPath), Tone.Accent).Growing(),
            },
        };
        Content = new Window("_realtorTitle", () => CloseRequested?.Invoke()) { _classes, _listingsPanel, _detailsPanel }.Sized(560);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<uint>? ClassOpenRequested;
    public event Action<uint>? RealEstateOpenRequested;
    public event Action<uint>? RealEstateBuyInfoRequested;
    public event Action<uint>? PlaceMarkerRequested;

    /// <summary>Those without a look stay unknown.</summary>
    public void InitializeClasses(RealtorClassData[] classes, RealEstateServiceConfig looks)
    {
        _classes.Object.DestroyChildren();
        foreach (var kind in classes)
        {
            if (looks.Classes.TryGetValue(kind.Id, out var look))
            {
                _classes.Add(new RealtorClassElement(look, () =>
                {
                    // Stored before the event, so a listener that answers at once already finds
                    // the right kind here.
                    _selectedClass = kind;
                    ClassOpenRequested?.Invoke(kind.Id);
                }));
            }
        }

        Open(_classes);
    }

    /// <summary>
    /// Does nothing when no tile has this id, for example because the kind had no look or the tiles
    /// were replaced while the picture was loading.
    /// </summary>
    public void ShowPicture(uint classId, Picture? picture) => _classes.OfType<RealtorClassElement>().FirstOrDefault(tile => tile.ClassId == classId)?.Picture = picture;

    public void InitializeInformation(RealtorPartInformation[] listings, IReadOnlyList<RealtorInformation> bought)
    {
        _noListings.Visible = listings.Length == 0;
        _listings.Object.DestroyChildren();
        foreach (var listing in listings)
        {
            var name = new Label { MaxLines = 1, Grow = 1 };
            name.SetKey(listing.NameKey ?? "", listing.NameNumber ?? "");
            // Details that were bought open directly; for the others the button asks to buy them.
            // The match is by Id alone.
            var button = bought.Any(details => details.Id == listing.Id)
                ? new Button("_realtorOpen", () => RealEstateOpenRequested?.Invoke(listing.Id))
                : new Button("_realtorDetails", () => RealEstateBuyInfoRequested?.Invoke(listing.Id), tone: Tone.Accent) { IsAside = true };
            // The accent tone marks the button that costs money, and its label is set again with
            // the price, which is the same for each home of the kind.
            if (button.Tone == Tone.Accent)
                button.Label!.SetKey("_realtorDetails", MoneyFormatter.Format((ulong)_selectedClass.InfoPrice));
            _listings.Add(new Row(gap: 12, padding: new Edges(14, 8)) { name, button }.Painted(Surfaces.Card));
        }

        Open(_listingsPanel);
    }

    public void OpenInformation(RealtorInformation details)
    {
        _selected = details;
        _name.SetKey(details.NameKey ?? "", details.NameNumber ?? "");
        _class.ShowKey(_selectedClass.NameKey ?? "");
        _price.Value = MoneyFormatter.Format((ulong)details.Price);
        // The row shows a day, which is 24 times Rent: 30 becomes 720.
        _rent.Value = MoneyFormatter.Format(details.Rent * 24UL);
        _parking.Value = MoneyFormatter.FormatAmount((ulong)details.CarParkingLot);
        Open(_detailsPanel);
    }

    /// <summary>
    /// Shows one panel and hides the other two. Hidden panels keep their content, so going back
    /// from the details finds the same list.
    /// </summary>
    private void Open(Widget panel)
    {
        foreach (var each in (Widget[])[_classes, _listingsPanel, _detailsPanel])
            each.Visible = each == panel;
    }
}
