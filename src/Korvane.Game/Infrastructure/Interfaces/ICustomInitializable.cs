namespace Korvane.Game.Infrastructure.Interfaces;

/// <summary>The second stage of a service's set-up, when the configuration of its scope has arrived.</summary>
public interface ICustomInitializable
{
    void Initialize();
}

public interface IProjectScopeInitializable : ICustomInitializable;

public interface IMenuScopeInitializable : ICustomInitializable;

public interface IGameScopeInitializable : ICustomInitializable;
