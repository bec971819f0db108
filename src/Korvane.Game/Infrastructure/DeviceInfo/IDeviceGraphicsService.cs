namespace Korvane.Game.Infrastructure.DeviceInfo;

/// <summary>Finds the graphics settings to begin with, once on each machine.</summary>
public interface IDeviceGraphicsService
{
    /// <summary>Asks the back end while the start-up does other things.</summary>
    void StartRequest();

    /// <summary>Fails when the back end has no answer; the next call asks again.</summary>
    Task ApplyAsync();

    /// <summary>Instead of an answer.</summary>
    void ApplyRamDetection();
}
