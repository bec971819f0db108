/*
 * Builds a page of small tools from widgets: one part reads the player's position and rotation,
 * the other sends console commands that ask about a vehicle or a player. The widgets are made anew
 * at each opening, while the typed texts live in the fields here and are bound back in.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.AdminPanel.Cheats;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.AdminPanel.Widgets;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Where the player stands, and what the server believes about somebody or a vehicle.</summary>
public sealed class AdminTestPresenter(IViewService views, ILocalPlayerProvider players, PositionCheats cheats)
    : AdminTabPresenter<AdminTestPageView>(views, players)
{
    private string _position = "", _rotation = "0", _vehicleId = "", _playerId = "";

    protected override void Attach(AdminTestPageView page)
    {
    }

    protected override void Detach(AdminTestPageView page)
    {
    }

    protected override void OnOpened()
    {
        var page = Page!;
        // Without this, each opening would add the same widgets once more.
        page.ClearWidgets();
        page.SpawnWidget<AdminSectionHeaderWidget>().SetTitle("Position");
        var position = page.SpawnWidget<AdminTextInputWidget>();
        var rotation = page.SpawnWidget<AdminTextInputWidget>();
        position.Bind("Pos", _position, text => _position = text, "x, y, z");
        rotation.Bind("Rot", _rotation, text => _rotation = text, "yaw deg");
        page.SpawnWidget<AdminButtonWidget>().Bind("Get", () =>
        {
            // If no position is found, the typed values stay.
            if (cheats.FindCurrent() is not { } current)
                return;

            (_position, _rotation) = current;
            // The inputs got their text when they were bound, so new values have to be pushed into
            // them.
            position.SetValue(_position);
            rotation.SetValue(_rotation);
        });

        page.SpawnWidget<AdminSectionHeaderWidget>().SetTitle("Server pose");
        page.SpawnWidget<AdminTextInputWidget>().Bind("Car", _vehicleId, text => _vehicleId = text, "vehicle id");
        page.SpawnWidget<AdminButtonWidget>().Bind("Info car", () => Execute("infocar", _vehicleId));
        page.SpawnWidget<AdminTextInputWidget>().Bind("Player", _playerId, text => _playerId = text, "order id, empty = self");
        page.SpawnWidget<AdminButtonWidget>().Bind("Info player", () => Execute("infoplayer", _playerId));
    }

    /// <summary>
    /// TrimEnd removes the blank before a missing argument: an empty player id sends "infoplayer"
    /// alone, while "12" sends "infoplayer 12".
    /// </summary>
    private void Execute(string command, string argument) => Admin?.ExecuteConsoleCommand($"{command} {argument.Trim()}".TrimEnd(), null);
}
