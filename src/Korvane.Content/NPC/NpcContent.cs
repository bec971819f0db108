/*
 * Supplies what the game needs to show the hosts and let them talk: texts, the dialog window, a
 * sample of it, the dialog and skin settings, and the bodies themselves. Tuning lists the skin
 * names and AddTemplates registers a builder under each of the same names, so the two have to
 * change together. Dress then gives a spawned host the parts that let a player come near, pick it
 * out and see its face.
 */
using Korvane.Content.Delivery;
using Korvane.Content.People.Players;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.NPC;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Content.NPC;

/// <summary>Those who stand in the city and do business: looks, lines and the window in which they talk.</summary>
public sealed class NpcContent : FeatureContent
{
    private const float EyeHeight = 1.36f, BeforeFace = 1.25f; // metres: low, so that the face stands above what is said

    public override IEnumerable<GameText> Texts => HostTexts.All;

    public override IEnumerable<ScreenRow> Screens => [Screen<DialogViewProvider, DialogView>(EViewSortingOrder.Center, GameScreens.Window)];

    /// <summary>
    /// The sample fills a view by hand, so the window can be looked at without a host or a running
    /// conversation.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("dialog", static () =>
        {
            var view = new DialogView();
            view.Initialize("_npc1", new("_npc1Hello",
                new Answer("_npc2") { IsHead = true, ButtonSize = 0.5f }, new Answer("_npc3") { ButtonSize = 0.5f }, new Answer("_npc4") { ButtonSize = 0.7f }));
            return view;
        }),
    ];

    /// <summary>
    /// Three names for each look: standing, seated and clerk. Looks are indexed from 0 but people
    /// from 1, hence i + 1.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new NpcServiceConfig
        {
            NpcDialogConfigs = [.. HostTable.Dialogs],
            SkinRefs =
            [
                .. HostLooks.All.SelectMany(static (_, i) => (string[])[HostTable.SkinOf(i + 1), HostTable.SeatedSkinOf(i + 1), HostTable.ClerkSkinOf(i + 1)])
                    .Select(static skin => new NpcSkinRef(skin, AssetKeys.Of(skin))),
            ],
        },
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        PlayerWardrobe? wardrobe = null; // one for all of them, made when the first comes into sight
        foreach (var (i, look) in HostLooks.All.Index())
        {
            // The builders capture i and look, which are fresh in each round, so each keeps its
            // own person. ClerkOf takes the index from 0, unlike the skin names.
            Add(assets, HostTable.SkinOf(i + 1), () => HostSkin.Build(look, "idle", Wardrobe));
            Add(assets, HostTable.ClerkSkinOf(i + 1), () => HostSkin.Build(HostLooks.ClerkOf(i), "idle", Wardrobe));
            // Every third person drinks, starting with the second: i = 1, 4, 7 are persons 2, 5,
            // 8.
            Add(assets, HostTable.SeatedSkinOf(i + 1), () => HostSkin.Build(look, i % 3 == 1 ? "sit_drink" : "sit_talk", Wardrobe));
        }

        // Host.Current is read only when the first body is built, not while the templates are
        // being registered.
        PlayerWardrobe Wardrobe() => wardrobe ??= new(Host.Current.Tasks, stock);
    }

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        if (kind != NetworkedKind.NumberOf<NetworkNpc>())
            return;

        built.Layer = Layers.Trigger;
        built.Add(new SphereCollider { IsTrigger = true, Radius = 1.2f, Center = new(0, 0.9f, 0) });
        built.Add<NpcTriggerMarker>();
        built.Add(SelectionMarkerPlace.Above(built, 2.55f)); // above the name
        // The eye hangs in a parent at the host's origin, so turning the parent swings the eye
        // around the host. The half turn points it back against the host's own heading.
        var eye = new GameObject("Camera point");
        var turn = new GameObject("Camera turn");
        turn.Add(eye);
        built.Add(turn);
        (eye.Transform.LocalPosition, eye.Transform.LocalRotation) = (new(0, EyeHeight, BeforeFace), Rotations.FromEuler(0, 180, 0));
        built.Get<NetworkNpc>().CameraPoint = eye.Transform;
    }
}
