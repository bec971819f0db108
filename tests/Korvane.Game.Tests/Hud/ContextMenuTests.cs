/*
 * Checks the small menu that opens at a point and offers actions for a thing. Show gives each
 * action a callback that writes its own name into a list, so a test clicks a name and reads what
 * was heard. The menu opens and closes with an animation, and Run lets 60 frames pass so that it
 * has ended. Other tests look at its place on the screen, at the note on personal things and at
 * what happens when another window takes over.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Tests.Hud;

public sealed class ContextMenuTests : IDisposable
{
    /// <summary>
    /// The two other windows are fullscreen, so that opening one takes the place of the other.
    /// </summary>
    private readonly TestScreens _screens = new(new()
    {
        [typeof(ContextMenuViewProvider)] = new() { IsAnimated = true, IsDisplayIgnore = true },
        [typeof(ShopProvider)] = new() { IsFullscreen = true },
        [typeof(FallProvider)] = new() { IsFullscreen = true },
    });
    private readonly ContextMenuService _menus;
    private readonly List<string> _heard = [];

    public ContextMenuTests()
    {
        // The proxy answers calls to the asset provider, so no real assets are loaded.
        _menus = new ContextMenuService(_screens.Views, DispatchProxy.Create<IAssetProvider, ItemIconsLoaderTests.Assets>());
        _menus.OnScopeStart();
    }

    private ContextMenuView? View => _screens.Get<ContextMenuViewProvider>().View;

    public void Dispose()
    {
        _menus.Dispose();
        _screens.Dispose();
    }

    [Fact]
    public void A_choice_is_heard_once_and_closes_the_menu()
    {
        Show(Vector3.Zero, "more", "less", "remove");
        var buttons = new[] { "more", "less", "remove" }.Select(name => _screens.Find(name)!.Rect.Position.Y);
        // Y grows upwards, so the highest value belongs to the first action.
        Assert.Equal(buttons.OrderDescending(), buttons); // from top to bottom

        _screens.Click("less");
        Run();
        Assert.Equal(["less"], _heard);
        Assert.Null(View);
    }

    [Fact]
    public void Pressing_beside_it_chooses_nothing()
    {
        Show(Vector3.Zero, "more");
        // Far from the menu, which was opened at zero.
        _screens.Move(1200, 700);
        _screens.Press(true);
        _screens.Press(false);
        Run();
        Assert.Empty(_heard);
        Assert.Null(View);
    }

    [Fact]
    public void A_choice_may_lead_to_the_next_menu()
    {
        // The callback opens the next menu while the first is still dealing with the click. The
        // closing of the first must not take the second along.
        _menus.Show(Vector3.Zero, [(new(default, "sell"), () => Show(Vector3.Zero, "really"))]);
        Run();
        _screens.Click("sell");
        Run();
        _screens.Click("really");
        Assert.Equal(["really"], _heard);
    }

    [Fact]
    public void It_goes_with_the_window_whose_things_it_is_about()
    {
        // The shop has to be open first, as the menu belongs to the window it was opened over.
        _screens.Open(typeof(ShopProvider));
        Show(Vector3.Zero, "drop");
        _screens.Open(typeof(FallProvider)); // somebody has knocked the player down
        Run();
        Assert.Null(View);
    }

    /// <summary>
    /// Two opposite corners, each 10 away from the edges of a screen of 1280 by 720. Without a
    /// shift, the menu would reach over an edge at one of them.
    /// </summary>
    [Theory]
    [InlineData(10, 10)]
    [InlineData(1270, 710)]
    public void It_stays_on_the_screen(float x, float y)
    {
        Show(new Vector3(x, y, 0), "more", "less", "remove");
        var button = _screens.Find("less")!.Rect.Position;
        Assert.InRange(button.X, 0, 1280);
        Assert.InRange(button.Y, 0, 720);
    }

    [Theory]
    [InlineData("", true, true)]
    [InlineData("info", true, false, Label = "there is only room for one note")]
    [InlineData("", false, false)]
    public void A_personal_thing_says_so(string info, bool isPersonal, bool isSaid)
    {
        // The action has no callback, since only the texts matter here. A description takes the
        // room of the personal note, while the title is shown in each case.
        _menus.Show(Vector3.Zero, [(new(default, "drop"), null)],
            new ContextMenuItemData(new InventoryItemConfig { LocalizedKeyName = "soup", LocalizedKeyDescription = info }, IsPersonal: isPersonal));
        Run();
        Assert.NotNull(_screens.Find("soup"));
        Assert.Equal(isSaid, _screens.Find("_contextPersonal") is not null);
    }

    private void Run()
    {
        for (var i = 0; i < 60; i++)
            _screens.Frame();
    }

    /// <summary>
    /// A name serves as the button's text and as the word that is heard, so Find, Click and the
    /// list all use the same string.
    /// </summary>
    private void Show(Vector3 position, params string[] names)
    {
        _menus.Show(position, [.. names.Select(name => (new ContextMenuAction(default, name), (Action?)(() => _heard.Add(name))))]);
        Run();
    }
}
