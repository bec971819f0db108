/*
 * Connects the HUD editor with the settings, the storage and the undo history. While the settings
 * are up, their button opens the editor, and leaving it brings menu and settings back. Attach
 * fills the view from the storage, the view's events become commands, and only Apply or a
 * confirmed reset writes anything back.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>Lets the player arrange the HUD, from the settings on and back there.</summary>
public sealed class ItemViewManagementPresenter(IViewService views, GameConfig<ItemViewManagementConfig> config,
    ItemViewManagementStorage storage, ItemViewCommandService commands, ContextMenuService menus, PopUpService questions)
    : Presenter<ItemManagementView>(views.GetViewProvider<ItemManagementViewProvider>())
{
    private readonly SettingsViewProvider _settings = views.GetViewProvider<SettingsViewProvider>();
    private readonly MenuViewProvider _menu = views.GetViewProvider<MenuViewProvider>();

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _settings.Ready += OfferEditor;
        _settings.Hiding += WithdrawEditor;
    }

    public override void Dispose()
    {
        _settings.Ready -= OfferEditor;
        _settings.Hiding -= WithdrawEditor;
        base.Dispose();
    }

    protected override void Attach(ItemManagementView view)
    {
        view.ApplyClicked += Apply;
        view.UndoClicked += Undo;
        view.ResetClicked += AskToReset;
        view.ExitClicked += Exit;
        view.ItemClicked += ShowMenu;
        view.ItemCreated += OnItemCreated;
        view.ItemThrown += OnItemThrown;
        view.ItemMoved += OnItemMoved;
        view.ItemResized += OnItemResized;
        view.Initialize(config.Value, storage.Load());
    }

    protected override void Detach(ItemManagementView view)
    {
        view.ApplyClicked -= Apply;
        view.UndoClicked -= Undo;
        view.ResetClicked -= AskToReset;
        view.ExitClicked -= Exit;
        view.ItemClicked -= ShowMenu;
        view.ItemCreated -= OnItemCreated;
        view.ItemThrown -= OnItemThrown;
        view.ItemMoved -= OnItemMoved;
        view.ItemResized -= OnItemResized;
        // The commands hold items of this view, which destroys them when it is deactivated.
        commands.Clear();
    }

    private void OfferEditor() => _settings.View!.HudEditorClicked += Open;
    /// <summary>
    /// The view may already be gone by the time the settings hide, unlike at Ready.
    /// </summary>
    private void WithdrawEditor() => _settings.View?.HudEditorClicked -= Open;

    private void Open()
    {
        _settings.Hide();
        _menu.Hide();
        Screen.Show();
    }

    /// <summary>
    /// Saves nothing, so changes since the last Apply are lost.
    /// </summary>
    private void Exit()
    {
        Screen.Hide();
        _menu.Show();
        _settings.Show();
    }

    /// <summary>What this device doesn't show stays as it was.</summary>
    private void Apply()
    {
        // Entries the view offers are replaced as a whole, so removed ones don't return. Without
        // touch, a creator meant for fingers isn't offered, and its saved entries are carried
        // over.
        if (View is { } view)
            storage.Save(storage.Load().Where(entry => !view.Offers(entry.Id)).Concat(view.GetItemsData()));
    }

    /// <summary>On the page of whatever it changes, so that the player sees it.</summary>
    private void Undo()
    {
        // Must come before the undo: Restore makes an item visible whatever the map, so on the
        // wrong page it would show among the others. Without a map the page stays.
        if (commands.Last is IItemCommand { Item.Creator.Map: { } map })
            View!.ShowMap(map);
        commands.Undo();
    }

    private void AskToReset() => questions.ShowConfirm(new NetworkPopUpData("_hudEditorResetTitle", "_hudEditorResetText"), isSure =>
    {
        if (!isSure)
            return;

        // Moves the live HUD back at once through Changed. The history goes before Initialize
        // destroys the items it refers to, and the view may have closed while the question was
        // open.
        storage.Reset();
        commands.Clear();
        View?.Initialize(config.Value, storage.Load());
    });

    /// <summary>
    /// Removing goes through Execute because the item is still there; the sizes change first and
    /// are pushed afterwards.
    /// </summary>
    private void ShowMenu(Item item) => menus.Show(item.Transform.Position,
    [
        (new(MaterialIconKind.MagnifyPlusOutline, "_hudEditorLarger"), () => Resize(item, config.Value.ResizeStep)),
        (new(MaterialIconKind.MagnifyMinusOutline, "_hudEditorSmaller"), () => Resize(item, -config.Value.ResizeStep)),
        (new(MaterialIconKind.TrashCanOutline, "_hudEditorRemove", EContextMenuActionColor.Danger), () => commands.Execute(new DeleteCommand(item))),
    ]);

    private void Resize(Item item, float height)
    {
        // An item of 100 by 40 with a step of 8 takes (20, 8). At the bounds it takes zero, and no
        // empty step enters the history.
        if (item.Resize(height) is var taken && taken != default)
            OnItemResized(item, taken);
    }

    /// <summary>
    /// These changes have already happened on screen, so they are pushed and not executed, which
    /// would apply a move or a growth twice.
    /// </summary>
    private void OnItemCreated(Item item) => commands.Push(new CreateCommand(item));
    private void OnItemThrown(Item item) => commands.Push(new DeleteCommand(item));
    private void OnItemMoved(Item item, Vector2 delta) => commands.Push(new MoveCommand(item, delta));
    private void OnItemResized(Item item, Vector2 delta) => commands.Push(new ResizeCommand(item, delta));
}
