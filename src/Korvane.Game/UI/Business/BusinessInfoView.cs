/*
 * Shows the name, kind, owner and price of a business and offers nothing but closing. Initialize
 * fills everything from prepared data, and each call overwrites what the last one showed.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Business;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Business;

/// <summary>What anybody learns at the door of a business.</summary>
public sealed class BusinessInfoView : BaseView
{
    private readonly Window _window;
    private readonly FactRow _kind = new("_businessKind"), _owner = new("_homeOwner"), _price = new("_homePrice");

    private readonly Label _forSale = new("_businessForSale", TextRole.Caption) { Wraps = true };

    public BusinessInfoView()
    {
        FreesCursor = true;
        _window = new Window("_offerBusiness", () => CloseRequested?.Invoke())
        {
            new Column(gap: 10, padding: 16) { _kind, _owner, _price }.Painted(Surfaces.Card), _forSale,
        };
        Content = _window.Sized(440);
        Add(Content);
    }

    public event Action? CloseRequested;

    public void Initialize(BusinessInfoPreparedData data)
    {
        // The note that it is for sale and the owner's name exclude each other, as both depend on
        // IsOwned.
        _forSale.Visible = !data.IsOwned;
        _window.Title.SetKey(data.NameKey ?? "", data.NameNumber ?? "");
        _kind.ShowKey(data.TypeKey ?? "");
        // An owner's name is plain text and set as a value, while the words for no owner are a key
        // to be looked up. Missing names become empty texts.
        if (data.IsOwned)
            _owner.Value = data.OwnerName ?? "";
        else
            _owner.ShowKey("_businessNoOwner");
        _price.Value = MoneyFormatter.Format(data.Price);
    }
}
