using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

public partial class PlayerState
{
    /// <summary>The units that the player owns, in the order of the master data.</summary>
    public class UnitList : IdTable<U_Unit, ulong>
    {
        protected override ulong[] Defaults => [DefaultUnit.Leader, DefaultUnit.Sub];

        /// <summary>Drops units that the master data lacks or keeps for enemies, and sorts.</summary>
        public void Fixup(CharacterDatabase characters)
        {
            Ids = Array.FindAll(GetAll(), id => characters.GetUnitData(id) is { Rarity: not UnitRarityId.Enemy });
            Sort(characters);
        }

        public void Set(ulong unit_id, CharacterDatabase characters)
        {
            if (characters.GetUnitData(unit_id) is not null && Append(unit_id))
            {
                Sort(characters);
            }
        }

        public void Remove(ulong unit_id, CharacterDatabase characters)
        {
            if (Find(unit_id) != 0)
            {
                Ids = Array.FindAll(GetAll(), id => id != unit_id);
                Sort(characters);
            }
        }

        public void ResetToMinimum() => Ids = Defaults;

        protected override ulong IdOf(U_Unit row) => row.unit_id;

        private void Sort(CharacterDatabase characters) =>
            Ids = [.. GetAll().OrderBy(id => characters.GetUnitData(id)?.OrderNo)];
    }
}
