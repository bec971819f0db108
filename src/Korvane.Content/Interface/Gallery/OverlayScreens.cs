/*
 * Shows screens that need something beneath them: most are added to the walking HUD or wrapped by
 * HudScreens, while Signs uses a showroom of people. There, names, voices and labels can only be
 * placed once the figures exist, so that work waits for the showroom's ExhibitShown event.
 */
using System.Numerics;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.VoiceChat;
using Korvane.Game.UI.WebPages;
using Quillon.Interface;
using Pointer = Korvane.Game.Meta.DestinationPointer.Pointer;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Real screens that lie over others, or hang on things in the world.</summary>
internal static class OverlayScreens
{
    private const float EyeHeight = 1.62f, MarkSeconds = 1.5f;
    private const float Sight = 40; // metres; a visitor of the gallery stands farther off than somebody in the street

    public static Canvas Tuning() => HudScreens.Show(HudScreens.Fill(new CarControlsView(), view => view.Inspect(new ControlConfig())));

    public static Canvas Waiting() => HudScreens.Walk().Also(screen => screen.Add(new LoaderView(0)));

    public static Canvas Address() => HudScreens.Walk().Also(screen => screen.Add(new PageAddress("http://127.0.0.1:4100/site/rules")));

    public static Canvas Offline()
    {
        var screen = new ClientVersionBlockScreen();
        screen.ShowCheckFailed(retry: () => { });
        return HudScreens.Show(screen);
    }

    /// <summary>Names, voices and labels above some strangers, the way to a goal, and the mark of a blow.</summary>
    public static Canvas Signs()
    {
        var (names, voices, labels, blow) = (new NicknamesView(), new VoiceIndicatorsView(), new LabelsView(), new DamageIndicator());
        names.Initialize(new NicknamesConfig { MaxDistance = Sight });
        voices.Initialize(new VoiceIndicatorsViewConfig { MaxDistance = Sight });
        var room = Collections.People();
        var goal = new Game.UI.DestinationPointer.DestinationPointer(new Pointer(default), margin: 60) { Offset = new Vector3(20, 1, 0) };
        goal.SetDistance("120 m");
        room.Add([names, voices, labels, blow, goal]);
        // Runs after every exhibit that is put on the stage, not just the first, because the
        // figures and their heads are new each time. Labels are cleared first, since label 0 is
        // added again below.
        room.ExhibitShown += people =>
        {
            labels.Clear();
            // Zip ends with the shorter side, so at most four figures get a name and further ones
            // stay nameless.
            foreach (var (number, (person, name)) in people.Children.Zip(["Nina Ash", "Omar Vale", "Elsa Wren", "Marco Bell"]).Index())
            {
                var head = new Quillon.GameObject("Eyes");
                person.Add(head);
                // The point is a child of the figure, at eye height above its origin, so name and
                // voice follow when the turntable turns.
                head.Transform.LocalPosition = Vector3.UnitY * EyeHeight;
                names.AddNickname(new NicknameInfo((uint)number, name, head.Transform));
                // Numbers start at 0, so the speaker is the second figure, Omar Vale.
                if (number == 1)
                    voices.AddSpeaker(head.Transform);
            }

            labels.AddLabel(0, new LabelData("_galleryShop", [], IsParamsLocalized: false, new Vector3(-1.7f, -0.4f, 0)));
            blow.Show(-Vector3.UnitX, cameraYaw: 0, MarkSeconds);
        };
        return room;
    }
}
