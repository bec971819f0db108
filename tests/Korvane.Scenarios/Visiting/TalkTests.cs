/*
 * Lets players meet, befriend, chat, whisper and speak, and checks who can perceive it and under
 * which name. Several visits live side by side in one test, so work on one client's services goes
 * through As, which enters that client's host and leaves it afterwards; work on the world's own
 * services enters the world in the same way. See finds one visitor as another's client knows them,
 * which is what the checks on remote players need.
 */
using System.Numerics;
using Autofac;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.VoiceChat;
using Korvane.Game.UI.Docs;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.VoiceChat;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Quillon.Audio.Voice;

namespace Korvane.Scenarios.Visiting;

public sealed class TalkTests
{
    [Fact]
    public void Somebody_who_lives_here_tells_a_name_that_one_can_read()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Get<IOtherSettingsService>().ChangeLocalization(1);
        // The language has to be in force before the stranger is called, since the checks below
        // compare names in Russian.
        visit.RunUntil(() => visit.Host.Texts.Current!.Code == "ru");
        visit.Say("suspect");
        visit.RunUntil(() => FindOther() is not null);
        visit.Get<IFriendshipService>().RequestFriendship(FindOther()!);
        visit.RunUntil(() => visit.Reads("теперь ваш друг"));
        // The first character must be a Cyrillic capital, so a name left in Latin letters fails.
        Assert.InRange(visit.Get<NicknamesService>().GetNicknameByOrderedId(FindOther()!.OrderedPlayerId, forChat: false)[0], 'А', 'Я');

        string inEnglish;
        // The stranger and the papers are handled by the world's services, so the world is
        // entered, and left again before the client runs on.
        using (visit.World.Enter())
        {
            var scope = visit.World.Scopes.Newest;
            var stranger = scope.Resolve<Townsfolk>().Find(FindOther()!.NetworkIdentity.NetId)!;
            inEnglish = stranger.Nickname;
            scope.Resolve<PapersKeeper>().Show(scope.Resolve<WorldPlayers>().FindObject(visit.Client.LocalPlayer!.NetId)!, stranger);
        }

        visit.RunUntil(() => visit.Host.Scenes.Find<DocsView>() is { Visible: true });
        visit.Run(0.5);
        // The English name is taken from the world above, so finding it on screen would mean that
        // the papers were not translated.
        Assert.False(visit.Reads(inEnglish));

        // Takes the first player in the scene who isn't the visitor, or null while nobody else has
        // appeared, which is what the wait above relies on.
        IPlayer? FindOther() => visit.Host.Scenes.FindAll<NetworkPlayerBehaviour>().Find(player => player != visit.Player);
    }

    [Fact]
    public void Strangers_become_friends_chat_whisper_and_talk_and_nobody_far_away_hears_it()
    {
        using var anna = new Visit(microphone: true);
        using var boris = new Visit(anna);
        using var far = new Visit(anna);
        foreach (var visit in (Visit[])[anna, boris, far])
            As(visit, visit.Enter);
        var place = anna.Player!.Position;
        Put(boris, place + new Vector3(3, 0, 0));
        // Boris stands 3 units away, within earshot; this one stands 40 away and must hear neither
        // chat nor voice.
        Put(far, place + new Vector3(40, 0, 0));
        anna.Run(3);

        As(anna, () => Write("Hello there"));
        boris.RunUntil(() => boris.Reads("Hello there"));
        // Before the friendship a sender appears as "Stranger" with a number; afterwards the same
        // player goes by a name that begins with "Guest".
        Assert.True(boris.Reads($"Stranger ({anna.Player.OrderedPlayerId}): Hello"));

        As(anna, () => anna.Get<IFriendshipService>().RequestFriendship(See(anna, boris)));
        As(boris, () => boris.Click("_popUpYes"));
        anna.RunUntil(() => As(anna, () => anna.Get<NicknamesService>().GetNickname(boris.Client.LocalPlayer!.NetId)).StartsWith("Guest", StringComparison.Ordinal));

        As(anna, () => Write("/w <b>quiet</b> @" + boris.Player!.OrderedPlayerId));
        // The angle brackets come out as ‹ and ›, so the tags are shown as text and don't make the
        // word bold.
        boris.RunUntil(() => boris.Reads("whispers: ‹b›quiet‹/b› Guest"));
        Assert.True(anna.Reads("whispers: ‹b›quiet‹/b› Guest"));

        var heard = new List<string>();
        boris.Get<VoiceService>().StartSpeaking += who => heard.Add(who.Voice);
        // The key goes down here and stays down through the muting and the mirror, until it is
        // released after the chat is opened.
        anna.Hands.Input.State.Key("b", true, default);
        boris.RunUntil(() => heard.Count > 0);
        // The whole list is compared, so one voice must have started exactly once.
        Assert.Equal([See(boris, anna).Voice], heard);
        boris.RunUntil(() => See(boris, anna).SyncClientData.IsMicrophoneEnabled);
        // A voice counts as heard only if it is speaking, has volume and carries beyond 40 units;
        // failing any one of these is enough.
        Assert.All(far.Get<VoiceService>().VoiceComms.Voices, voice => Assert.False(voice.IsSpeaking && voice.Playback.Volume > 0 && IsNear(voice)));

        // Whoever is muted sees that nobody hears them.
        anna.Say($"mute {anna.Player.OrderedPlayerId} 5 noise");
        anna.RunUntil(() => !anna.Player.SyncClientData.IsMicrophoneEnabled);
        anna.Say($"unmute {anna.Player.OrderedPlayerId}");
        // The key was never released, so the microphone has to come back with the unmuting alone.
        boris.RunUntil(() => See(boris, anna).SyncClientData.IsMicrophoneEnabled);

        // Before a mirror he sees none of it, and hears no more of her afterwards.
        var signs = boris.Host.Scenes.Find<VoiceIndicatorsView>()!;
        // The count has to be one before the mirror, or the zero at the end would prove nothing.
        boris.RunUntil(() => signs.AmountSpeakers == 1);
        As(boris, () => boris.Say("fitting clothes_1"));
        boris.RunUntil(() => !signs.IsVisible);

        // Writing takes the key away, and with it the microphone.
        anna.Hands.Key("t");
        boris.RunUntil(() => !See(boris, anna).SyncClientData.IsMicrophoneEnabled);
        anna.Hands.Input.State.Key("b", false, default);
        boris.Run(2);
        As(boris, () => boris.Hands.Key("escape"));
        boris.RunUntil(() => signs.IsVisible);
        Assert.Equal(0, signs.AmountSpeakers);

        // He has no microphone, so his key means nothing.
        boris.Hands.Input.State.Key("b", true, default);
        boris.Run(0.5);
        Assert.False(boris.Player!.SyncClientData.IsMicrophoneEnabled);

        // Left to the end, so that a message which reached the far visitor late would also be
        // caught.
        Assert.False(far.Reads("Hello there"));
        Assert.False(far.Reads("quiet"));

        void Write(string text)
        {
            anna.Hands.Key("t");
            anna.RunUntil(() => anna.Host.Scenes.Find<ChatView>() is { IsWriting: true });
            anna.Hands.Type(text);
            anna.Hands.Key("enter");
        }

        void Put(Visit visit, Vector3 position)
        {
            using (anna.World.Enter())
            {
                var services = anna.World.Scopes.Newest;
                // The world moves the player, found by number, and the visit then runs until its
                // own client shows them within 9 units of the goal.
                services.Resolve<Travels>().Send(services.Resolve<WorldPlayers>().FindNumber(visit.Player!.OrderedPlayerId)!, position);
            }

            As(visit, () => visit.RunUntil(() => Vector3.Distance(visit.Player!.Position, position) < 9));
        }

        bool IsNear(RemoteVoice voice) => voice.Space.MaxDistance > 40;
    }

    /// <summary>
    /// Looks the other up by network id among the objects of who's client, so the result is who's
    /// copy and shows only what has reached it.
    /// </summary>
    private static Korvane.Game.Core.Player.IPlayer See(Visit who, Visit other) =>
        who.Client.Objects[other.Client.LocalPlayer!.NetId].Object.Get<Korvane.Game.Core.Player.IPlayer>();

    private static void As(Visit who, Action act)
    {
        // The using leaves the host again even when act throws, so a failed step does not keep the
        // wrong client entered.
        using (who.Host.Enter())
            act();
    }

    private static T As<T>(Visit who, Func<T> find)
    {
        using (who.Host.Enter())
            return find();
    }
}
