/*
 * Publishes the quit message from Dispose, so whoever owns the service sets the moment by
 * disposing of it.
 */
using Quillon.Messaging;

namespace Korvane.Game.Infrastructure.GameStateService;

/// <summary>The program ends. Published once.</summary>
public readonly record struct ApplicationQuitMessage;

public sealed class GameStateService(IPublisher<ApplicationQuitMessage> publisher) : IDisposable
{
    public void Dispose() => publisher.Publish(new ApplicationQuitMessage());
}
