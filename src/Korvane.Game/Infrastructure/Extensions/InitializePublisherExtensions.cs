namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>A service that is ready some time after it was built.</summary>
public interface IInitializePublisher
{
    bool IsInitialized { get; }
    event Action? Initialized;
}

public static class InitializePublisherExtensions
{
    /// <summary>Calls back once: now, or as soon as the service is ready.</summary>
    public static void GetInitialized(this IInitializePublisher publisher, Action callback)
    {
        if (publisher.IsInitialized)
        {
            callback();
            return;
        }

        publisher.Initialized += Once;

        void Once()
        {
            publisher.Initialized -= Once;
            callback();
        }
    }
}
