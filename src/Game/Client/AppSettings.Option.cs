using Rokkaku.Game.Client.Storage;
using Rokkaku.Platform.Storage;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Client;

public sealed partial class AppSettings
{
    /// <summary>The stored options, together with the ids of this installation and its player, and some of the player's progress.</summary>
    public sealed class Option : appSettingOption
    {
        private const string FileName = "AppOptions.json";

        public string Uuid = "";
        public long PublicId;
        public bool AutoSignIn = true;
        public int[] CurrentStorycard = [1, 0];
        public int[] FloorCount = [1, 1];
        public long BondsRenewedTicks;
        public bool PuzzleEffect = true;
        public int TutorialStep = 1;
        public SpotTutorial SpotTutorial = new();
        public int DefaultSceneId;
        public bool RippleEffect;
        public int Outline;
        public int Paper;
        public int TapEfx;

        public bool IsExist => AppSettingsFiles.Exists(FileName, true);

        internal static LossProtectedFile File => AppSettingsFiles.GetLossProtectedFile(FileName, true);

        /// <summary>Saves the options. Also copies the installation id, which gives access to the account, to the preferences.</summary>
        public void Save()
        {
            AppSettingsFiles.Save(this, FileName, true);
            KeepUuid(Uuid);
        }

        /// <summary>Resets everything that is stored here, except for the ids and options that are passed in, and saves it.</summary>
        public void Reset(string uuid, long public_id, appSettingOption? opt)
        {
            // The object with the seen help texts is kept, since AppClient listens to its changes.
            var seen = SpotTutorial;
            CopyFrom(new Option());
            (SpotTutorial, seen.flags) = (seen, 0);
            CopyFrom(opt ?? Defaults());
            (Uuid, PublicId) = (uuid, public_id);
            Save();
            SaveData.Delete();
        }

        public void Load()
        {
            AppSettingsFiles.Load(this, FileName, true);
            FillMissingValues();
        }

        public override void Setup() => Reset(NewUUID(), 0, null);

        public override void Fixup(string json)
        {
            if (!json.Contains("ExploreCompleteNotify", StringComparison.Ordinal)) ExploreCompleteNotify = true;
            UnitOverrideID ??= new ulong[6];
            UnitOverrideLevel ??= new int[6];
            UnitOverrideRank ??= new int[6];
            UnitOverrideSkill ??= new int[6];
        }

        public override void Fixup()
        {
            if (CurrentStorycard is [var card]) CurrentStorycard = [card, 0];
            // The preferences hold a copy of the installation id. If it differs from the id here, the copy counts.
            if (IsUuid(Uuid) && (ReadUuid() ?? Uuid) == Uuid)
            {
                KeepUuid(Uuid);
                return;
            }
            Uuid = NewUUID();
            Save();
            SaveData.Delete();
        }

        private static appSettingOption Defaults() => new()
        {
            Volume = [1, 1, 1],
            UnitSort = new int[4],
            FrameRate = 60,
            ParallaxEffect = false,
            StaminaMaxNotify = true,
            ExploreCompleteNotify = true,
            PhotoMoveTotem = [true],
            TitleBGAsset = "DefaultBG",
            UnitOverrideID = new ulong[6],
            UnitOverrideLevel = new int[6],
            UnitOverrideRank = new int[6],
            UnitOverrideSkill = new int[6],
        };

        private void CopyFrom(appSettingOption from)
        {
            foreach (var field in from.GetType().GetFields()) field.SetValue(this, field.GetValue(from));
        }

        private void FillMissingValues()
        {
            Volume ??= [1, 1, 1];
            UnitSort = [.. (UnitSort ?? []).Concat(new int[4]).Take(Math.Max(4, UnitSort?.Length ?? 0))];
            if (CurrentStorycard is not { Length: > 0 }) CurrentStorycard = [1, 0];
            FloorCount ??= [1, 1];
            if (FrameRate == 0) FrameRate = 60;
            SpotTutorial ??= new SpotTutorial();
            PhotoMoveTotem ??= [true];
        }
    }

    /// <summary>The login bonuses that the game hasn't shown yet.</summary>
    public sealed class TempLoginBonus : appSettingBase
    {
        private const string FileName = "$TEMPLB$";

        public U_LoginBonus[] LoginBonusState = [];

        /// <summary>The id of the player to whom the bonuses belong; 0 if it isn't known, as in older files.</summary>
        public long PublicId;

        public void Save() => AppSettingsFiles.Save(this, FileName, true);

        public void Load() => AppSettingsFiles.Load(this, FileName, true);

        public override void Setup() => LoginBonusState ??= [];

        /// <summary>
        /// Assigns the bonuses to a player. Those of another player of this installation are dropped, and so is that player's reminder to renew a
        /// subscription.
        /// </summary>
        public void KeepOnlyFor(long player)
        {
            if (PublicId != 0 && PublicId != player)
            {
                LoginBonusState = [];
                LoginBonuses.DeletePassportUpdateFlag();
            }

            PublicId = player;
        }

        public void Remove(int login_bonus_id)
        {
            LoginBonusState = [.. LoginBonusState.Where(b => b.login_bonus_id != login_bonus_id)];
            Save();
        }
    }
}
