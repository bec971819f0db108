/*
 * Shows a supply order before it is made: its kind, how long it takes and how long until another
 * is allowed. Initialize turns the supply type and two spans in minutes into texts; the button
 * then raises OrderRequested without arguments, so the owner has to remember which type it showed.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Supply;

/// <summary>An order for the faction's store: what, when it is ready, and when the next one can be made.</summary>
public sealed class SupplyOrderView : BaseView
{
    /// <summary>
    /// A new supply type needs an entry here, or Initialize leaves the title and description as
    /// they are.
    /// </summary>
    private static readonly Dictionary<ESupplyType, (string Title, string Description)> TypeTexts = new()
    {
        [ESupplyType.Army] = ("_supplyArmy", "_supplyArmyInfo"),
        [ESupplyType.Medic] = ("_supplyMedic", "_supplyMedicInfo"),
    };

    /// <summary>
    /// Kept apart from Content because the title changes with the type; the key given in the
    /// constructor only stands until then.
    /// </summary>
    private readonly Window _window;
    private readonly Label _descriptionString = new() { Wraps = true, Color = Palette.Dim };
    private readonly FactRow _delayString = new("_supplyReady"), _waitTimeString = new("_supplyNext");

    public SupplyOrderView()
    {
        FreesCursor = true;
        _window = new Window("_supplyArmy", () => CloseRequested?.Invoke())
        {
            _descriptionString,
            new Column(gap: 10, padding: 16) { _delayString, _waitTimeString }.Painted(Surfaces.Card),
            new Button("_supplyOrder", () => OrderRequested?.Invoke(), Icons.Get(MaterialIconKind.TruckFast), Tone.Accent) { Shortcut = "enter", Height = 46 },
        };
        Content = _window.Sized(460);
        Add(Content);
    }

    public event Action? OrderRequested;
    public event Action? CloseRequested;

    public void Initialize(uint delayMinutes, uint cooldownMinutes, ESupplyType type)
    {
        if (TypeTexts.TryGetValue(type, out var texts))
        {
            _window.Title.SetKey(texts.Title);
            _descriptionString.SetKey(texts.Description);
        }

        _delayString.ShowKey("_supplyDelay", delayMinutes);
        // Split into whole hours and the minutes left over: 135 becomes 2 and 15, and 45 becomes 0
        // and 45.
        _waitTimeString.ShowKey("_supplyWait", cooldownMinutes / 60, cooldownMinutes % 60);
    }
}
