/*
 * Connects the room's service, which holds the choices, with the screen that shows them. The
 * service's events show and hide the screen; while a view is attached, its events go to the
 * service, and Fill then hands the whole state back to the view. Pictures come from the icon
 * loader, except faces, which are painted when there is a painter. They depend on skin, hair and
 * hair colour, so a change to one of these has them prepared again.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.Shared;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.CreationRoom;

public sealed class CreationRoomPresenter(
    CreationRoomService room, PreviewMessages preview, MenuConfig<ClothesCategoriesUIConfig> categories, ColorPickerService colorPicker,
    IAssetProvider assets, IViewService views, IPortraitPainter? painter = null)
    : Presenter<CreationRoomView>(views.GetViewProvider<CreationRoomViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);

    /// <summary>
    /// Tied to the scope and not to the view, because Opened has to be heard before there is a
    /// view. Dispose undoes the same four subscriptions.
    /// </summary>
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        room.Opened += Screen.Show;
        room.Submitted += Screen.Hide;
        room.Cancelled += Screen.Hide;
        Screen.HideRequested += LeaveWithoutScreen;
    }

    public override void Dispose()
    {
        room.Opened -= Screen.Show;
        room.Submitted -= Screen.Hide;
        room.Cancelled -= Screen.Hide;
        Screen.HideRequested -= LeaveWithoutScreen;
        base.Dispose();
    }

    protected override void Attach(CreationRoomView view)
    {
        view.CategorySelected += room.SelectCategory;
        view.ItemSelected += SelectItem;
        view.GenderSelected += SelectGender;
        view.SkinColorSelected += SelectSkinColor;
        view.ColorPickerRequested += PickHairColor;
        view.SubmitRequested += room.Submit;
        view.BackRequested += room.Cancel;
        view.RotationRequested += preview.Rotate;
        view.ShowContent(true); // whoever was called away from the colours left it hidden
        // Before Fill, which keeps the selected page where it can: a view that is used again would
        // otherwise open at the page where it was left.
        view.Clear();
        Fill(view);
        PreparePictures();
        colorPicker.WarmUp();
    }

    /// <summary>
    /// Mirrors Attach, so a view that is attached again doesn't report each choice twice. The
    /// picker is stopped and the icons are released, as both are of use only while the view is
    /// there.
    /// </summary>
    protected override void Detach(CreationRoomView view)
    {
        view.CategorySelected -= room.SelectCategory;
        view.ItemSelected -= SelectItem;
        view.GenderSelected -= SelectGender;
        view.SkinColorSelected -= SelectSkinColor;
        view.ColorPickerRequested -= PickHairColor;
        view.SubmitRequested -= room.Submit;
        view.BackRequested -= room.Cancel;
        view.RotationRequested -= preview.Rotate;
        colorPicker.Stop();
        _icons.ReleaseAll();
    }

    /// <summary>
    /// Passes the loader as a method, so the view asks for the pictures that it needs, and each
    /// request reads the hair of that moment.
    /// </summary>
    private void Fill(CreationRoomView view) => view.Fill(room.Config, room.Look, categories.Value, LoadPictureAsync);

    /// <summary>Of the pages to come, while the newcomer still looks at another. Faces are painted anew for each skin and hair.</summary>
    private void PreparePictures() =>
        Task.WhenAll(room.Config.Wardrobe.Config[room.Look.Gender].Outfits.Values.SelectMany(static offered => offered.Elements)
            .Select(item => LoadPictureAsync(item, item.ClothesType == EGeometry.Head ? room.Look.SkinColor.HeadMaterialIndex : 0))).Forget();

    /// <summary>A face as it would look below the hair that has been chosen.</summary>
    private async Task<Picture?> LoadPictureAsync(InventoryItemConfig item, uint color) => item is ClothesInventoryItemConfig { ClothesType: EGeometry.Head } face && painter is not null
        ? await painter.PaintAsync(face, color, room.Look.Selection.GetValueOrDefault(EGeometry.Hair).Item, room.HairColor)
        : await _icons.LoadIconAsync(item, color);

    /// <summary>
    /// The service comes first, because Fill reads the look from it. Among the items only hair
    /// alters other pictures, those of the faces, so only then are they prepared again.
    /// </summary>
    private void SelectItem(EGeometry place, ClothesInventoryItemConfig? item, uint materialIndex)
    {
        room.SelectItem(place, item, materialIndex);
        Fill(View!);
        if (place == EGeometry.Hair)
            PreparePictures();
    }

    /// <summary>
    /// The other gender has its own wardrobe, so the pages are filled and the pictures prepared
    /// anew.
    /// </summary>
    private void SelectGender(EGender gender)
    {
        room.SelectGender(gender);
        Fill(View!);
        PreparePictures();
    }

    private void SelectSkinColor(SkinColorConfig skin)
    {
        room.SelectSkinColor(skin);
        Fill(View!);
        PreparePictures();
    }

    /// <summary>
    /// Hides the menu and has the preview make room until the picker hands over a colour; the
    /// callback undoes both.
    /// </summary>
    private void PickHairColor()
    {
        View!.ShowContent(false);
        preview.MakeRoomForPicker(true);
        colorPicker.Start(room.HairColor, color =>
        {
            // Stored before the pictures are prepared, since the faces are painted with
            // room.HairColor.
            room.SelectHairColor(color);
            PreparePictures();
            // The view may be gone by the time the colour arrives, unlike at the start, where the
            // view itself has asked.
            View?.ShowContent(true);
            preview.MakeRoomForPicker(false);
        }, preview.PaintHair);
    }

    /// <summary>A screen that didn't load leaves nobody before an empty menu.</summary>
    private void LeaveWithoutScreen(IViewProvider provider)
    {
        // With a view attached, a request to hide doesn't cancel the room.
        if (View is null)
            room.Cancel();
    }
}
