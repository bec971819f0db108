/*
 * Carries chat lines between the chat service and the server. While this is the local player, each
 * MessageSendRequested passes through Send, which drops blank text, to the command. What the
 * server sends back reaches the service through the two target calls. Construct has to run before
 * OnStartLocalPlayer, since with _chat null nothing is subscribed.
 */
using Korvane.Game.Core.ChatSystem;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Chat lines, out and in.</summary>
public interface IChatNetworkProvider : INetworkProvider;

public sealed partial class ChatNetworkProvider : NetworkComponent, IChatNetworkProvider
{
    private IChatService? _chat; // null on others' bodies

    public void Construct(IChatService chat) => _chat = chat;

    protected override void OnStartLocalPlayer() => _chat?.MessageSendRequested += Send;

    protected override void OnStopLocalPlayer() => _chat?.MessageSendRequested -= Send;

    /// <summary>As it was typed, but never blank.</summary>
    private void Send(EChatType type, string messageValue)
    {
        if (!string.IsNullOrWhiteSpace(messageValue))
            CmdMessageSendRequested(type, messageValue);
    }

    [Command] private partial void CmdMessageSendRequested(EChatType type, string messageValue);

    [TargetRpc]
    private void TargetAddMessage(ServerMessage? message)
    {
        if (message is not null)
            _chat?.AddMessage(message);
    }

    /// <summary>
    /// A null text is handed on as an empty one, whereas a null ServerMessage is dropped.
    /// </summary>
    [TargetRpc] private void TargetTakeBack(EChatType type, string? messageValue) => _chat?.TakeBack(type, messageValue ?? "");
}
