namespace Korvane.Game.UI.AdminPanel;

/// <summary>A page that has something of its own to close before the panel does.</summary>
public interface IAdminCloseHandler
{
    /// <summary>True when the panel stays.</summary>
    bool HandleCloseRequest();
}
