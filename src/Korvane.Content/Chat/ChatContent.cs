/*
 * Supplies the chat feature's texts, its one screen, its tuning objects and two gallery pictures.
 * The channels, colours and words come from ChatWords, so this class mostly passes them on. For
 * the gallery, Show fills a new ChatView with the fixed sample lines above a mock HUD, either as
 * it looks to a reader or with the writing mode opened.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Meta.VoiceChat;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.VoiceChat;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Content.Chat;

/// <summary>What people say, and how far it is heard.</summary>
public sealed class ChatContent : FeatureContent
{
    private static readonly (string Color, string Line)[] Lines =
    [
        ("FFD98A", "Welcome to Korvane. The soup is ready, the tunnel isn't."),
        ("F4F1EA", "Nina Ash (4): anyone heading to the port? I have a spare seat 🚗"),
        ("F4F1EA", "Stranger (17): the fish market pays double till eight 🐟👍"),
        ("C9A6F0", "Stranger (17) looks at the clock and then at the ferry"),
        ("A7B3BD", "Nina Ash (4) whispers: he has missed it again"),
        ("F4F1EA", "Stranger (21): 你好! Καλημέρα! Which way is the ferry?"),
        ("7F8C97", "(( Nina Ash (4): back in five minutes <b>really</b> ))"),
    ];

    public override IEnumerable<GameText> Texts => ChatWords.Texts;

    public override IEnumerable<ScreenRow> Screens => [Screen<ChatViewProvider, ChatView>(EViewSortingOrder.Background, new() { IsAlwaysCached = true })];

    public override IEnumerable<object> Tuning =>
    [
        new VoiceServiceConfig(), new MegaphoneVoiceServiceConfig(), new VoiceChatPresenterConfig(), ChatWords.Looks, ChatWords.Channels,
        new ChatViewConfig { FadedAlpha = 0 }, // before a night sky even a twentieth can be read
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("chat", () => Show(isWriting: false)),
        ("chat-write", () => Show(isWriting: true)),
    ];

    private static Canvas Show(bool isWriting) => HudScreens.Show(HudScreens.Map(), HudScreens.Indicators(), HudScreens.Fill(new ChatView(), view =>
    {
        // The very long hiding time keeps the lines on view for the picture. The lambda takes the
        // first entry of Command, so a channel with no command at all would break it.
        view.Initialize(new() { TimeBeforeChatHided = 1e6f }, ChatWords.Channels, static chat => chat.Command[0]);
        // Just the line is escaped, so the colour tag works as markup while the bold tag in the
        // last sample shows as typed.
        foreach (var (color, line) in Lines)
            view.AddMessageToChat($"<color=#{color}>{Markup.Escape(line)}</color>");
        if (isWriting)
            view.Write();
    }));
}
