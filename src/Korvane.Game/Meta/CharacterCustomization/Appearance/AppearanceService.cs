/*
 * Runs a visit to the place where a player changes face. The server's AppearanceEntered starts the
 * visit and shows the screen; Attach fills it with the faces for the player's gender and dresses
 * the preview. Selecting a face only changes the preview, while submitting sends its id, and the
 * server's answer closes the screen or shows an error. Every way out ends in Leave, which reports
 * the exit to the server and resets the flags.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.Appearance;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Shared;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.CharacterCustomization.Appearance;

/// <summary>Lets the player choose another face. What it costs and whether it can be had, the server says.</summary>
public sealed class AppearanceService(
    FittingRoomService fitting, PreviewMessages preview, Own<INetworkShopProvider> shops, INotificationService notices,
    GameConfig<AppearanceServiceConfig> config, IAssetProvider assets, IViewService views, IPortraitPainter? painter = null)
    : Presenter<AppearanceView>(views.GetViewProvider<AppearanceViewProvider>())
{
    private const string AppearanceChangeFailed = "_appearanceChangeFailed";

    private readonly ItemIconsLoader _icons = new(assets);
    private ClothesInventoryItemConfig? _selectedFace; // null while the player has none that the game knows
    /// <summary>
    /// The first is true from entering until the exit is reported, the second while an answer to a
    /// purchase is awaited.
    /// </summary>
    private bool _isVisiting, _isSubmitting;
    /// <summary>
    /// Tells visits apart: a purchase sent in visit 3 and answered in visit 4 is ignored.
    /// </summary>
    private int _visits;
    /// <summary>
    /// Only for display; a purchase sends the face's id and no price.
    /// </summary>
    private uint _price; // 0 once it is paid

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Detach runs only for a view that was attached, so a screen hidden before that needs this
        // second way out.
        Screen.HideRequested += LeaveWithoutScreen;
        shops.Follow(line => line.AppearanceEntered += Enter, line => line.AppearanceEntered -= Enter);
    }

    public override void Dispose()
    {
        Screen.HideRequested -= LeaveWithoutScreen;
        base.Dispose();
    }

    protected override void Attach(AppearanceView view)
    {
        // The head's material index is the skin, which the view needs to show the faces in the
        // player's own colour.
        var worn = fitting.CollectWorn();
        (_selectedFace, var skin) = worn.Pieces.GetValueOrDefault(EGeometry.Head);
        view.FaceSelected += Select;
        view.SubmitRequested += Submit;
        view.ExitRequested += Screen.Hide;
        view.RotationRequested += preview.Rotate;
        view.Fill(config.Value.Wardrobe.Config[fitting.Gender].Outfits[EGeometry.Head].Elements, _selectedFace, skin, PicturesFor(worn));
        view.ShowPrice(_price);
        // The room calls back to have the clothes put on, and only then does the preview turn to
        // the head.
        fitting.Enter(() =>
        {
            Dress();
            preview.Regard(EGeometry.Head);
        });
    }

    protected override void Detach(AppearanceView view)
    {
        view.FaceSelected -= Select;
        view.SubmitRequested -= Submit;
        view.ExitRequested -= Screen.Hide;
        view.RotationRequested -= preview.Rotate;
        // Icons loaded for this view are released with it; the next visit loads its own.
        _icons.ReleaseAll();
        fitting.Leave();
        Leave();
    }

    /// <param name="npcId">0 for those who have paid already.</param>
    private void Enter(uint npcId)
    {
        (_isVisiting, _price) = (true, npcId == 0 ? 0 : config.Value.Price);
        // Raised before the screen shows, so answers still on their way belong to an older visit.
        _visits++;
        Screen.Show();
    }

    private void Leave()
    {
        // The flag keeps the exit from being reported twice when both ways out are taken.
        if (_isVisiting)
            shops.Value?.PlayerAppearanceExit();
        // Clearing the submission lets the next visit buy at once, even if the old answer never
        // comes.
        _isVisiting = _isSubmitting = false;
    }

    /// <summary>Or the server would believe that the player is still there.</summary>
    private void LeaveWithoutScreen(IViewProvider provider)
    {
        // With a view present, Detach will call Leave itself.
        if (View is null)
            Leave();
    }

    private void Select(ClothesInventoryItemConfig face)
    {
        _selectedFace = face;
        Dress();
    }

    /// <summary>The faces as they would look below one's own hair.</summary>
    private ItemPictures PicturesFor(WornClothes worn) => painter is null ? _icons.LoadIconAsync : async (item, skin) =>
        await painter.PaintAsync((ClothesInventoryItemConfig)item, skin, worn.Pieces.GetValueOrDefault(EGeometry.Hair).Item, worn.HairColor);

    /// <summary>A new face keeps the colour of the old one, which is that of the skin.</summary>
    private void Dress()
    {
        // Starts from what is worn, so only the head differs. If the old head has material index
        // 3, the new one gets 3 too; without an old head it gets 0.
        var worn = fitting.CollectWorn();
        if (_selectedFace is { } face)
            worn.Pieces[EGeometry.Head] = (face, worn.Pieces.GetValueOrDefault(EGeometry.Head).MaterialIndex);
        fitting.Dress(worn);
    }

    private void Submit()
    {
        // A second click while an answer is pending buys nothing more, and without a known face
        // there is nothing to buy.
        if (_isSubmitting || _selectedFace is not { } face)
            return;

        // Copied into a local, because the field may have moved on when the answer comes.
        var visit = _visits;
        _isSubmitting = true;
        shops.Value?.RequestAppearanceBuy(face.Id, result =>
        {
            if (visit == _visits) // an answer to an earlier visit closes no later one
                Answer(result);
        });
    }

    private void Answer(EResult result)
    {
        // Reset before looking at the result, so that the player can try again after a failure.
        _isSubmitting = false;
        if (View is null)
            return;

        // Success closes the screen and so leaves the visit; failure keeps it open with a notice,
        // and any other result does neither.
        if (result == EResult.Success)
            Screen.Hide();
        else if (result == EResult.Failure)
            notices.AddNotification(new NotificationData(ENotificationType.Error, AppearanceChangeFailed, isLocalized: true));
    }
}
