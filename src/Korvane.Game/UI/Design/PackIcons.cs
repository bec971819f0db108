using System;
using System.IO;
using System.Linq;
using System.Reflection;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Writes the outlines of all icons into one file, behind a table of where each begins. The package itself would keep every one
/// of them in memory as soon as the game asks for the first. The build compiles this by itself, for an older framework than the rest.
/// </summary>
public sealed class PackIcons : Task
{
    /// <summary>The assembly that has them.</summary>
    [Required] public string Package { get; set; }

    [Required] public string File { get; set; }

    public override bool Execute()
    {
        var icons = Assembly.Load(System.IO.File.ReadAllBytes(Package)); // a loaded file couldn't be replaced while the build server runs
        var kinds = icons.GetType("Material.Icons.MaterialIconKind", throwOnError: true);
        var outlineOf = icons.GetType("Material.Icons.MaterialIconDataProvider", throwOnError: true).GetMethod("GetData");
        var outlines = Enum.GetValues(kinds).Cast<object>().Distinct().OrderBy(Convert.ToInt32).Select(kind => (string)outlineOf.Invoke(null, new[] { kind })).ToList();

        Directory.CreateDirectory(Path.GetDirectoryName(File));
        using (var writer = new BinaryWriter(System.IO.File.Create(File)))
        {
            writer.Seek(outlines.Count * sizeof(int), SeekOrigin.Begin);
            var starts = outlines.ConvertAll(outline =>
            {
                var start = (int)writer.BaseStream.Position;
                writer.Write(outline);
                return start;
            });
            writer.Seek(0, SeekOrigin.Begin);
            starts.ForEach(writer.Write);
        }

        return true;
    }
}
