/*
 * Brings the farm into the game: its items, texts, crop window, settings, gallery pictures and the
 * templates for plants and the picking game. Tuning only names assets by key, and AddTemplates
 * registers what stands behind those keys, so both take them from KeyOf and Minigame. The crops
 * come from FarmTable and the backgrounds from CropPatches.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Minigames.FarmMinigame;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.WorldGrid;
using Korvane.Game.UI.Farm;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Plan;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Content.Farm;

/// <summary>Fields, what grows on them, and picking it.</summary>
public sealed class FarmContent : FeatureContent
{
    private const string Minigame = "FarmMinigame";
    /// <summary>
    /// Tuning marks each grid cell that is nearer than this to the middle of a farm.
    /// </summary>
    private const float LandReach = 260; // metres around the fields within which somebody sees the plants

    public override IEnumerable<GameText> Texts => FarmTexts.All;

    public override IEnumerable<Item> Items => [.. Produce.All, .. FarmTools.All];

    public override IEnumerable<ScreenRow> Screens => [Screen<FarmCropSelectionViewProvider, FarmCropSelectionView>(EViewSortingOrder.Center, Window)];

    public override IEnumerable<object> Tuning =>
    [
        new FarmServiceConfig(),
        new FarmingServiceConfig { MinigamePrefabReference = AssetKeys.Of(Minigame) },
        new FarmPointVisualConfig { PlantVisuals = FarmTable.Crops.ToDictionary(static crop => crop.Type, static crop => KeyOf(crop.Type)) },
        new FarmZonesConfig
        {
            Zones = [.. FarmTable.Farms.Select(static farm => new FarmZoneData(farm.Id, new WorldGridMaskLayout().Serialize(
                cell => System.Numerics.Vector2.Distance(cell, FarmFields.MiddleOf(farm, 1)) < LandReach)))],
        },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("crops", static () =>
        {
            var view = new FarmCropSelectionView();
            // The example stands at level 3, so the crops up to that level are marked; change both
            // threes together.
            view.SetData([.. FarmTable.Crops.Select(static crop => new NetworkCropData(new(crop.Level, crop.Type), crop.Level <= 3))], new(3, 132, 0.36f));
            return view;
        }),
        ("picking", static () => Pick(ECropType.Strawberry)),
        ("picking-tree", static () => Pick(ECropType.Apple)),
    ];

    /// <summary>
    /// All plant templates share one PlantModels, and a plant is built only when its template is
    /// asked for it.
    /// </summary>
    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        var plants = new PlantModels();
        foreach (var crop in FarmTable.Crops)
            assets.Register(KeyOf(crop.Type).Id, new Template($"Plant {crop.Type}", () => plants.Build(crop.Type)));
        Add(assets, Minigame, static () =>
        {
            var (game, canvas) = (new GameObject(Minigame), new FarmMinigameCanvas());
            game.Add(new FarmMinigame { Canvas = canvas, Backgrounds = CropPatches.All, TimeLimitSeconds = 20 });
            // The canvas goes in twice: above as what the game draws on, here as an object that
            // belongs to it.
            game.Add(canvas.Object);
            return game;
        });
    }

    /// <summary>
    /// Made from the name of the enum member, such as "Plant/Carrot", so renaming a crop type
    /// changes its key.
    /// </summary>
    private static AssetReference KeyOf(ECropType crop) => AssetKeys.Of($"Plant/{crop}");

    private static Canvas Pick(ECropType crop)
    {
        // The fixed seed gives the same picture each time. The points are chosen before Show uses
        // the same source, so another draw in between would change what it shows.
        var (canvas, random, background) = (new FarmMinigameCanvas(), new RandomSource(2), CropPatches.All[crop]);
        canvas.Show(background, crop, FarmMinigame.SelectRandomPoints(background.Points, 6, random), random);
        // The 6 is the number of points chosen above, and repeats ToPick in CropPatches.
        canvas.SetCounter(2, 6);
        canvas.SetTimer(0.7f);
        return canvas;
    }
}
