/*
 * Keeps one piece for each body part in an array, indexed by the number of its EGeometry value;
 * the named properties are short ways to the indexer. Setting a piece or the skin raises Changed,
 * while Initialize fills the array silently and leaves the announcement to the skin.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Player;

/// <summary>What a character looks like: a piece for each part of the body, or nothing.</summary>
public sealed class CustomizationData
{
    /// <summary>
    /// The length rests on Hat having the highest number of the parts used here; a part beyond it
    /// would be out of range.
    /// </summary>
    private readonly ItemData[] _pieces = new ItemData[(int)EGeometry.Hat + 1];

    /// <summary>Raised with each piece that is set, and once for a whole new look.</summary>
    public event Action? Changed;

    public ItemData Tors { get => this[EGeometry.Tors]; set => this[EGeometry.Tors] = value; }
    public ItemData Legs { get => this[EGeometry.Leg]; set => this[EGeometry.Leg] = value; }
    public ItemData Foot { get => this[EGeometry.Feet]; set => this[EGeometry.Feet] = value; }
    public ItemData Shirt { get => this[EGeometry.Shirt]; set => this[EGeometry.Shirt] = value; }
    public ItemData Accessories { get => this[EGeometry.Accessories]; set => this[EGeometry.Accessories] = value; }
    public ItemData Armor { get => this[EGeometry.Armor]; set => this[EGeometry.Armor] = value; }
    public ItemData Mask { get => this[EGeometry.Mask]; set => this[EGeometry.Mask] = value; }
    public ItemData Gloves { get => this[EGeometry.Gloves]; set => this[EGeometry.Gloves] = value; }
    public ItemData Glasses { get => this[EGeometry.Glasses]; set => this[EGeometry.Glasses] = value; }
    public ItemData Watches { get => this[EGeometry.Watches]; set => this[EGeometry.Watches] = value; }
    public ItemData Bracelet { get => this[EGeometry.Bracelet]; set => this[EGeometry.Bracelet] = value; }
    public ItemData Hat { get => this[EGeometry.Hat]; set => this[EGeometry.Hat] = value; }
    public ItemData Head { get => this[EGeometry.Head]; set => this[EGeometry.Head] = value; }
    public ItemData Hair { get => this[EGeometry.Hair]; set => this[EGeometry.Hair] = value; }

    /// <summary>
    /// Raises Changed even when the value stays the same, and Initialize relies on that when only
    /// the clothes differ.
    /// </summary>
    public string BodySkinId
    {
        get;
        set
        {
            field = value;
            Changed?.Invoke();
        }
    } = "";

    public ItemData this[EGeometry part]
    {
        get => _pieces[(int)part];
        set
        {
            _pieces[(int)part] = value;
            Changed?.Invoke();
        }
    }

    public void Initialize(IReadOnlyDictionary<EGeometry, ItemData> clothes, string bodySkinId)
    {
        // Writes to the array itself, because the indexer would raise Changed for each part. Parts
        // missing from the dictionary are reset to the default, so nothing of the old look in this
        // range remains.
        for (var part = EGeometry.Accessories; part <= EGeometry.Hat; part++)
            _pieces[(int)part] = clothes.GetValueOrDefault(part);
        // Has to come last: listeners are called from this setter and must find all pieces in
        // place.
        BodySkinId = bodySkinId;
    }
}
