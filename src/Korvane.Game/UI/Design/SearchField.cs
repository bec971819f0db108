using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Finds something in a list while it is being typed. Keys begin with the list.</summary>
public sealed class SearchField : TextInput
{
    public SearchField(string hintKey, Action<string> changed) : base(hintKey, icon: Icons.Get(MaterialIconKind.Magnify))
    {
        (Width, Height, IsAside) = (220, 38, true);
        Changed += changed;
    }
}
