using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone;

namespace Korvane.Game.Core.Phone;

/// <summary>A message that no player has written.</summary>
public readonly record struct SystemMessageData(MessageData MessageData, SystemNotifyData NotifyData);

/// <summary>The notice that announces it; with 0 seconds it stays as long as any.</summary>
public readonly record struct SystemNotifyData(bool Use, float ShowTime, ENotificationType Type, string? LocalizationKey);
