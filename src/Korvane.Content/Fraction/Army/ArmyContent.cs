/*
 * Supplies the content of the garrison: its goods and texts, the report screen, the settings for
 * guard posts and stealable crates, and their templates. Posts and crates come from CampPoints,
 * picked by kind, and keep their ids from there, by which texts and places are found later. Their
 * settings hold only a position on the map with height 0. Once a post or crate stands in the
 * world, a small component reads the plan of the city and moves it to its real place in its first
 * update. The walls take another way: Dress adds them to the network object that stands for them.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Content.Traffic;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Data;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Shared;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Plan;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Physics;

namespace Korvane.Content.Fraction.Army;

/// <summary>The garrison's posts and the reports from there.</summary>
public sealed class ArmyContent : FeatureContent
{
    /// <summary>
    /// Both names serve twice, for the key in Tuning and for the registration in AddTemplates. If
    /// they differ, the settings point to a template that nobody has added.
    /// </summary>
    private const string Template = "GuardPost", CrateTemplate = "GarrisonCrate";

    /// <summary>
    /// Texts and Tuning both go through this filter, so a new point of kind "guard" gets its name
    /// and its trigger together, with no other change here.
    /// </summary>
    private static IEnumerable<Plan.Place> Posts => CampPoints.All.Where(static point => point.Kind == "guard");

    public override IEnumerable<Item> Items => GarrisonGoods.All;

    public override IEnumerable<GameText> Texts =>
    [
        .. Posts.Select(static post => new GameText(KeyOf(post.Id), post.Name, post.RussianName)),
        new("_guardReport", "Report from your post", "Доклад с поста"),
        new("_stringCollectionStartOfDuty", "On duty since {0}", "На посту с {0}"),
        new("_guardClear", "All clear", "Спокойно"),
        new("_guardAttention", "Attention", "Внимание"),
        new("_guardHelp", "Help", "Помощь"),
        new("_guardAsked", "Walk up to a free post of the camp, and it is yours.", "Подойдите к свободному посту в лагере, и он ваш."),
        new("_guardConfirmed", "This post is yours. Stay within two steps of it.", "Пост ваш. Не отходите дальше двух шагов."),
        new("_guardCompleted", "Your watch is over. Well stood.", "Караул окончен. Благодарим за службу."),
        new("_guardInterrupted", "The post is empty again.", "Пост снова пуст."),
        new("_offerCutWall", "Cut through", "Прорезать"),
        new("_offerMendWall", "Mend the wall", "Заделать"),
        new("_armyWallWhole", "This wall is whole. Look for a cracked one.", "Эта стена цела. Поищите треснувшую."),
        new("_armyNeedsCutter", "You need a bolt cutter. The gang's back room makes them.", "Нужен болторез. Их делают в подсобке банды."),
        new("_armyWallCut", "Somebody has cut through the wall. Mend it.", "Кто-то прорезал стену. Заделайте её."),
        new("_armyWallOpen", "You're through. Be quick, somebody will mend it.", "Проход открыт. Поторопитесь: его заделают."),
        new("_armyWallMended", "The wall is whole again.", "Стена снова цела."),
        new("_armyNotOnDuty", "Soldiers on duty do this. Begin your shift first.", "Это делают солдаты на смене. Сначала начните смену."),
        new("_offerSteal", "Open the crate", "Вскрыть ящик"),
        new("_armyStolen", "A garrison crate, quite heavy. Get out before they count.", "Ящик гарнизона, и тяжёлый. Уходите, пока их не пересчитали."),
        new("_armyCaught", "The soldier has taken the crate back. He counted it twice.", "Солдат забрал ящик и дважды его пересчитал."),
        new("_armyTheft", "A crate is missing: {0}. Find out who was hungry.", "Пропал ящик: {0}. Узнайте, кто проголодался."),
        new("_chatSoldierPostReport", "{0}, {1}: {2}", "{0}, {1}: {2}"),
        new("_guardPaid", "Your watch: {0} paid into your account.", "Караул: {0} на счёт."),
        new("_guardReported", "Your report has arrived.", "Доклад принят."),
    ];

    public override IEnumerable<ScreenRow> Screens =>
        [Screen<ArmyGuardReportViewProvider, ArmyGuardReportView>(EViewSortingOrder.Center, new() { IsFullscreen = true, IsAnimated = true })];

    public override IEnumerable<object> Tuning =>
    [
        new ArmyStealingPointsConfig
        {
            // The Y of a map point becomes Z in the world. The height of 0 is only a start:
            // CratePlace in CampLooks looks the crate up by id and replaces the whole position, so
            // the id has to match the one in CampPoints.
            TriggerPrefab = AssetKeys.Of(CrateTemplate),
            Points = [.. CampPoints.All.Where(static point => point.Kind == "steal").Select(static point => new TriggerData(
                point.Id, new PointData(new(point.Position.X, 0, point.Position.Y), Quaternion.Identity), Vector3.One))],
        },
        new ArmyGuardServiceConfig
        {
            TriggerPrefab = AssetKeys.Of(Template),
            GuardPoints = [.. Posts.Select(static post => new TriggerData(
                post.Id, new PointData(new(post.Position.X, 0, post.Position.Y), Quaternion.Identity), Vector3.One))],
            GuardConfirmedNotification = NotificationConfig.Success("_guardConfirmed"),
            GuardStopNotifications = new Dictionary<EGuardStopReason, NotificationConfig>
            {
                [EGuardStopReason.Completed] = NotificationConfig.Success("_guardCompleted"),
                [EGuardStopReason.Interrupted] = NotificationConfig.Warning("_guardInterrupted"),
            },
        },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => [("guard", static () =>
    {
        var view = new ArmyGuardReportView();
        // The watch began 754 seconds, or 12 minutes and 34 seconds, before the present of the
        // view's own clock. A fixed start would make the shown duty longer with each day.
        view.Initialize(new(KeyOf("guard_2"), new DateTimeOffset(view.Host.Time.UtcNow).ToUnixTimeSeconds() - 754, 1800, 0, "Juniper Lindqvist"));
        return view;
    })];

    /// <summary>
    /// Turns the id of a post into the key of its name: "guard_2" gives "_guard_2". Texts registers
    /// the names through this method, so whoever shows a post should ask here and not build the key
    /// by hand.
    /// </summary>
    public static string KeyOf(string post) => $"_{post}";

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        Add(assets, Template, Build);
        Add(assets, CrateTemplate, CampLooks.BuildCrate);
    }

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Only the network object of the walls gets anything; other kinds pass through unchanged.
        // Result blocks until the plan of the city is ready, because the sections can't be placed
        // without it.
        if (kind == NetworkedKind.NumberOf<NetworkArmyWall>())
            built.Add(CampLooks.BuildWalls(SharedCity.GetPlanAsync().Result));
    }

    /// <summary>It reaches from the sea to the hills, because its place is only known on the map until it stands there.</summary>
    private static GameObject Build()
    {
        var post = new GameObject(Template) { Layer = Layers.Trigger };
        // GuardRoom is the distance from the middle to a side, hence the doubling. The corners lie
        // about 1.4 times as far away. The great height lets the box meet people on the ground
        // even while the post still stands at height 0.
        post.Add(new BoxCollider { IsTrigger = true, Size = new(CampPoints.GuardRoom * 2, 400, CampPoints.GuardRoom * 2) });
        post.Add<ArmyGuardTrigger>();
        post.Add<OnGround>();
        var look = TriggerLook.Build();
        // Scaled by the same GuardRoom as the box, so that the mark on the ground grows and
        // shrinks with the area that counts.
        look.Transform.LocalScale = new(CampPoints.GuardRoom, 1, CampPoints.GuardRoom);
        post.Add(look);
        return post;
    }

    /// <summary>
    /// Puts a post on the ground once. It waits for the first update because the template is built
    /// without a place, and the position from the settings is only there when the post stands in
    /// the world.
    /// </summary>
    private sealed class OnGround : Component, IUpdate
    {
        public void Update(float delta)
        {
            // X and Z are kept as the question, and the plan answers with a full position
            // including the height. A post set at (120, 0, -40) asks for (120, -40).
            Transform.Position = SharedCity.GetPlanAsync().Result.ArrivalAt(new(Transform.Position.X, Transform.Position.Z));
            // One move is enough. A post that is moved later stays at the height it is given,
            // unless this is enabled again.
            Enabled = false;
        }
    }
}
