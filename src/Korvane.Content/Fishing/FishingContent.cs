/*
 * Hands the game its fishing content: texts, fish and rods, settings, a gallery picture and two
 * templates. The numbers come from FishingTable, so the settings, the gallery and the minigame
 * read the same zones and the same fight. The names in Spot and Minigame tie things together:
 * Tuning refers to a template by a key made from its name, and AddTemplates registers it under
 * that name, so both must change as one.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Content.Fishing;

/// <summary>The spots at the water, and the fight with a fish.</summary>
public sealed class FishingContent : FeatureContent
{
    private const string Spot = "FishingSpot", Minigame = "FishingMinigame";
    private const float SpotDepth = 0.3f, SpotHeight = 3, RingShare = 0.2f; // nobody casts a line while swimming below

    public override IEnumerable<GameText> Texts => FishingTexts.All;

    public override IEnumerable<Item> Items => [.. Fishes.All, .. Rods.All];

    /// <summary>
    /// Of each entry in the table only the Zone part goes into the spawner. Its level, rod class
    /// and fish stay behind in ZoneData.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new FishZoneSpawnerConfig { Prefab = AssetKeys.Of(Spot), ZoneConfigs = [.. FishingTable.Config.ZoneData.Select(static data => data.Zone)] },
        new NetworkFishingSystemConfig { MinigamePrefabRef = AssetKeys.Of(Minigame) },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [("fishing", static () =>
    {
        var canvas = new FishingMinigameCanvas();
        var fight = new FishFight(FishingTable.Fight, new FishingDifficultyResolver(new()).Resolve(22, 1, null), FishingMinigameCanvas.FishWidth, new RandomSource(3));
        // 80 steps of 0.02 make 1.6 seconds, so the picture shows a fight already under way.
        for (var i = 0; i < 80; i++)
            fight.Step(0, 0.02f);
        canvas.Show(fight);
        return canvas;
    })];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        Add(assets, Spot, BuildSpot);
        Add(assets, Minigame, static () =>
        {
            // One canvas is used twice: the minigame draws through it, and its Object hangs in the
            // same tree. Two separate canvases would leave the visible one without updates.
            var (game, canvas) = (new GameObject(Minigame), new FishingMinigameCanvas());
            game.Add(new FishingMinigame { Canvas = canvas, Config = FishingTable.Fight });
            game.Add(canvas.Object);
            return game;
        });
    }

    private static GameObject BuildSpot()
    {
        var spot = new GameObject(Spot) { Layer = Layers.Trigger };
        // The middle lies at 3 / 2 - 0.3 = 1.2, so the box reaches from 0.3 below the spot to 2.7
        // above it.
        spot.Add(new BoxCollider { IsTrigger = true, Center = new(0, SpotHeight / 2 - SpotDepth, 0), Size = new(1, SpotHeight, 1) });
        spot.Add<FishingTriggerZone>();
        spot.Add(SelectionMarkerPlace.Above(spot, 2.3f));
        var look = TriggerLook.Build();
        look.Transform.LocalScale = new(RingShare, 1, RingShare);
        spot.Add(look);
        return spot;
    }
}
