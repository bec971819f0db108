/*
 * Carries chat lines into the view and what the player writes back out through ChatMessageSend. A
 * line that comes while there is no view waits in a list and asks for the screen; Attach then
 * hands the waiting lines over in order. The view's InputsShowed and InputsHided events put the
 * input block on and take it off again. The view also gets two callbacks, one that refuses a
 * channel and one that picks the command shown for it.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Chat;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.ChatSystem.UI;

/// <summary>Opens the chat with its first lines, and gives all keys to whoever writes.</summary>
public sealed class ChatPresenter(
    IViewService views, IInputService input, ScreenKeys keys, ILocalPlayerProvider players, INotificationService notices,
    GameConfig<ChatsConfig> chats, GameConfig<ChatViewConfig> config)
    : Presenter<ChatView>(views.GetViewProvider<ChatViewProvider>())
{
    private static readonly Type[] Silent = [typeof(IPlayerInputMap), typeof(ISharedInputMap), typeof(IVoiceInputMap), typeof(IVehicleInputMap)];

    private readonly List<string> _early = []; // until the screen is there

    public event Action<EChatType, string>? ChatMessageSend;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        keys.Opens("Shared/Chat", () => View?.Write());
    }

    public void Show() => Screen.Show();

    public void Hide()
    {
        if (View is not null)
            Screen.Hide();
    }

    public void AddMessageToChat(string line)
    {
        if (View is { } view)
        {
            view.AddMessageToChat(line);
            return;
        }

        _early.Add(line);
        Screen.Show();
    }

    public void TakeBack(EChatType type, string line) => View?.TakeBack(type, line);

    protected override void Attach(ChatView view)
    {
        // Comes before the early lines, since the view drops its oldest line at the limit that
        // this config sets.
        view.Initialize(config.Value, chats.Value, CommandOf);
        view.IsClosed = IsClosed;
        view.SendChatMessage += Send;
        view.InputsShowed += TakeKeys;
        view.InputsHided += GiveKeysBack;
        foreach (var line in _early)
            view.AddMessageToChat(line);
        // A later Attach would otherwise add the same lines a second time.
        _early.Clear();
    }

    protected override void Detach(ChatView view)
    {
        // Has to run before the handlers are taken off: if somebody is still writing, it raises
        // InputsHided, and GiveKeysBack must hear that to lift the input block.
        view.StopWriting();
        view.SendChatMessage -= Send;
        view.InputsShowed -= TakeKeys;
        view.InputsHided -= GiveKeysBack;
    }

    private void Send(EChatType type, string text) => ChatMessageSend?.Invoke(type, text);

    private void TakeKeys()
    {
        input.AddInputBlock(this, Silent);
        input.GetInputMap<IDevInputMap>().DisableTilda();
    }

    private void GiveKeysBack()
    {
        input.RemoveInputBlock(this);
        input.GetInputMap<IDevInputMap>().EnableTilda();
    }

    private INetworkFractionProvider? Fraction => players.Player?.NetworkProviders.Get<INetworkFractionProvider>();

    /// <summary>What else keeps a line from being read is the server's business.</summary>
    private bool IsClosed(EChatType type)
    {
        // A missing player or provider fails the pattern just as a player without a fraction does,
        // so these three channels are then closed and the notice appears.
        if (type is not (EChatType.Fraction or EChatType.FractionNonRp or EChatType.Department) || Fraction is { Fraction.HasFraction: true })
            return false;

        notices.AddNotification(new NotificationData(ENotificationType.Warning, "_chatNoFraction", isLocalized: true));
        return true;
    }

    private string CommandOf(Chat chat)
    {
        // Index 1 needs a fraction chat with at least two commands and a member whose fraction
        // lacks the StateFraction feature. A player without a fraction gets index 0.
        var fraction = Fraction;
        var isSecond = chat is { Type: EChatType.Fraction or EChatType.FractionNonRp, Command.Count: > 1 }
            && fraction is { Fraction.HasFraction: true } && !fraction.HasFeature(EFractionFeature.StateFraction);
        return chat.Command[isSecond ? 1 : 0];
    }
}
