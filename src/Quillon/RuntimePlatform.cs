namespace Quillon;

/// <summary>The system that a program runs on, by the numbers that servers know.</summary>
public enum RuntimePlatform
{
    MacEditor = 0,
    MacPlayer = 1,
    WindowsPlayer = 2,
    WindowsEditor = 7,
    IPhonePlayer = 8,
    Android = 11,
}
