namespace Korvane.Game.Core.Labels;

/// <summary>Has a few words floating above it.</summary>
public interface ILabeled
{
    string LabelLocalizeKey { get; }
    IReadOnlyList<string> LabelParams { get; }

    /// <summary>The parameters are keys too.</summary>
    bool IsLabelParamsLocalized { get; }
}
