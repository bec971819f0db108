namespace Korvane.Game.Infrastructure.Save;

/// <summary>Has settings that outlive the program, kept under the short name of its class.</summary>
public interface ISavable
{
    /// <summary>A text that only this class has to understand.</summary>
    string GetSettings();
}
