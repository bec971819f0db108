namespace Korvane.Running;

/// <summary>Lines for whoever keeps a world. The window in which they read may be gone while there is still something to save.</summary>
internal static class Terminal
{
    public static void Tell(string line)
    {
        try
        {
            Console.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody reads it any more.
        }
    }
}
