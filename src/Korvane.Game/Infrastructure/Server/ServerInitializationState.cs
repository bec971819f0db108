// Only a server that several worlds share asks for these.
namespace Korvane.Game.Infrastructure.Server;

/// <summary>Something that a server has to fetch before it lets anybody in.</summary>
public interface IServerDataLoader
{
    Task LoadAsync(CancellationToken token);
}

public sealed class ServerInitializationState
{
    public bool IsInitialized { get; private set; }

    public void SetInitialized() => IsInitialized = true;
    public void Reset() => IsInitialized = false;
}
