/*
 * Binds ChatView, from the chat system, to the common screen steps.
 */
using Korvane.Game.Core.ChatSystem.UI;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ChatViewProvider : BaseViewProvider<ChatView>;
