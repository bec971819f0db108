namespace Korvane.Game.Core.Inventory;

public enum EInventoryChangeResult
{
    Success = 0,

    /// <summary>There is no such cell, or no cell with such an item.</summary>
    InvalidIndex = 1,

    ItemNotFound = 2,

    /// <summary>Too heavy, too many, or no free cell.</summary>
    NoSpace = 3,

    /// <summary>These cells can't take part.</summary>
    WrongOperation = 4,

    /// <summary>Clothes for another gender, or a second weapon of one type.</summary>
    AdditionalWrongOperation = 5,

    /// <summary>It belongs to another character.</summary>
    PersonalItem = 6,
}
