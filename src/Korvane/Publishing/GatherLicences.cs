using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Writes the licences of all that ships into one file: what lies in each package, or else the text that it names; and those of
/// what packages only wrap. The build compiles this by itself, for an older framework than the rest.
/// </summary>
public sealed class GatherLicences : Task
{
    private static readonly string Line = new string('=', 100);

    private readonly List<KeyValuePair<string, string>> _texts = new List<KeyValuePair<string, string>>(); // whose, and what it says

    /// <summary>All that ships. What lies in no package is ours.</summary>
    [Required] public ITaskItem[] Shipped { get; set; }

    /// <summary>Has the licences of what is wrapped, and in "Named" those that packages name.</summary>
    [Required] public string Texts { get; set; }

    [Required] public string File { get; set; }

    public override bool Execute()
    {
        foreach (var text in Directory.GetFiles(Texts))
            Add(Path.GetFileNameWithoutExtension(text), text);
        foreach (var package in Shipped.Select(file => FindPackage(file.GetMetadata("FullPath"))).Where(package => package != null).Distinct())
            AddPackage(package);

        var parts = _texts.GroupBy(text => text.Value, text => text.Key) // many have the same
            .Select(part => $"{Line}\n{string.Join("\n", part.OrderBy(name => name))}\n\n{part.Key}\n").OrderBy(part => part);
        Directory.CreateDirectory(Path.GetDirectoryName(File));
        System.IO.File.WriteAllText(File, $"Korvane contains the work of others. These are their licences.\n\n{string.Join("\n", parts)}");
        return !Log.HasLoggedErrors;
    }

    /// <returns>Its description, or null.</returns>
    private static string FindPackage(string file)
    {
        for (var folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(folder) && Directory.GetFiles(folder, "*.nuspec") is var found && found.Length == 1)
                return found[0];
        }

        return null;
    }

    private void AddPackage(string description)
    {
        var about = XDocument.Load(description).Root.Elements().First().Elements().ToLookup(element => element.Name.LocalName, element => element.Value);
        var name = $"{about["id"].First()} {about["version"].First()}";
        var own = Directory.GetFiles(Path.GetDirectoryName(description)).Where(file => IsLicence(Path.GetFileName(file).ToUpperInvariant())).ToList();
        own.ForEach(file => Add(name, file));
        if (own.Count > 0)
            return;

        var named = Path.Combine(Texts, "Named", $"{about["license"].FirstOrDefault()}.txt");
        if (System.IO.File.Exists(named))
            Add($"{name}, {about["copyright"].Concat(about["authors"]).First()}", named);
        else
            Log.LogError("{0} brings no licence, and there is no {1}", name, named);
    }

    private static bool IsLicence(string file) => file.StartsWith("LICENSE") || file.StartsWith("THIRD-PARTY-NOTICES");

    private void Add(string whose, string file) =>
        _texts.Add(new KeyValuePair<string, string>(whose, System.IO.File.ReadAllText(file).Replace("\r", "").Trim()));
}
