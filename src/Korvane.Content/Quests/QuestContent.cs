/*
 * Gathers what the quest feature adds to the game: texts, items, talks, the table of stories, its
 * screens and samples of them for the gallery. Most of it is passed on from Stories, QuestTalks,
 * Keepsakes and QuestTexts. Dress works on a built object instead and gives the quest car what a
 * player needs to select it. The gallery samples repeat step ids from Stories, so renaming a step
 * there means changing them here too.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.NPC;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.Quest;
using Korvane.Game.UI.QuestSelectClothes;
using Korvane.Game.UI.Quests;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;
using Quillon.Physics;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Quests;

public sealed class QuestContent : FeatureContent
{
    /// <summary>
    /// Progress for the "quests" sample, keyed by ids joined with slashes from the story down to
    /// the step. Arrival is finished with its three steps, wheels has one step done and one under
    /// way, and fuel and the harbour part have no entry.
    /// </summary>
    private static readonly Dictionary<string, QuestNodeState> SomeWay = new()
    {
        ["first_day"] = new(EQuestState.InProgress, 0, 0),
        ["first_day/arrival"] = new(EQuestState.Finished, 0, 0), ["first_day/arrival/vera"] = new(EQuestState.Finished, 0, 0),
        ["first_day/arrival/outfit"] = new(EQuestState.Finished, 0, 0), ["first_day/arrival/pie"] = new(EQuestState.Finished, 0, 0),
        ["first_day/wheels"] = new(EQuestState.InProgress, 0, 0), ["first_day/wheels/kettle"] = new(EQuestState.Finished, 0, 0),
        ["first_day/wheels/theory"] = new(EQuestState.InProgress, 0, 0),
    };

    public override IEnumerable<GameText> Texts => QuestTexts.All;
    public override IEnumerable<Item> Items => Keepsakes.All;
    public override IEnumerable<HostTalk> Talks => QuestTalks.All;
    public override IEnumerable<object> Tuning => [new QuestServiceConfig { QuestsTable = Stories.Table }];

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<QuestViewProvider, QuestView>(EViewSortingOrder.Background),
        Screen<QuestsViewProvider, QuestsView>(EViewSortingOrder.Center, Window),
        Screen<QuestSelectClothesViewProvider, QuestSelectClothesView>(EViewSortingOrder.Center, Window),
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("quest-hud", static () =>
        {
            var view = new QuestView();
            // The 3/10 is written by hand and agrees with the ten that the shift step counts in
            // Stories.
            view.Initialize([Row("pie", "Shared/Inventory"), Row("shift", null) with { Target = 10, Progress = "3/10" }]);
            return view;
        }),
        ("quests", static () =>
        {
            var view = new QuestsView();
            view.Initialize(SomeWay, "first_day/wheels/theory", Stories.Table);
            return view;
        }),
        ("quest-clothes", static () =>
        {
            var view = new QuestSelectClothesView();
            // The cast throws if an item in LostProperty yields a config that isn't clothes.
            view.Initialize([.. LostProperty.Select(static option => new ClothesItemMaterialIndex(
                (ClothesInventoryItemConfig)ItemCatalogue.Get((int)option.ItemId).ToConfig(), option.MaterialIndex))], 200, EGender.Male);
            return view;
        }),
    ];

    /// <summary>A raincoat, a fisherman's jumper and a denim jacket.</summary>
    public static IReadOnlyList<QuestClothesOption> LostProperty { get; } = [new(1403, 0), new(1404, 0), new(1402, 0)];

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Objects of other kinds are left as they were built.
        if (kind != NetworkedKind.NumberOf<NetworkStartQuestCar>())
            return;

        built.Layer = Layers.Trigger;
        // The sphere spans y from -0.3 to 1.9, and as a trigger it reports contact without
        // blocking anyone.
        built.Add(new SphereCollider { IsTrigger = true, Radius = 1.1f, Center = new(0, 0.8f, 0) });
        built.Add<StartQuestCarTriggerMarker>();
        built.Add(SelectionMarkerPlace.Above(built, 1.5f));
    }

    /// <summary>
    /// Forms both text keys as Stories.Step does: pie gives _quest_pie and _quest_pieInfo.
    /// </summary>
    private static QuestHudRow Row(string step, string? key) => new($"_quest_{step}", $"_quest_{step}Info", key, 0, null, Palette.Accent);
}
