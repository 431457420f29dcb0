using System.Numerics;
using Rokkaku.Game.Battle;
using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.Tests.Battle.Board;

/// <summary>A battle without a window, with a simulated finger.</summary>
internal sealed class BoardWorld
{
    public const float Step = 1 / 60f;

    /// <summary>Six of the game's own characters. One of them has black pieces, as in many teams.</summary>
    public static readonly ulong[] Friends = [10010000, 10050000, 20010000, 30010000, 40010000, 50030000];

    private const int Pitch = 100;
    private static readonly Vector2 ScreenSize = new(640, 1138);

    private static readonly AssetFile IdleSkill = new("General_en0_skill.xml", static () => "<Object><PuzzleSkillBase /></Object>"u8.ToArray());

    /// <summary>
    /// The data folder of a player who has started the game before. Each world copies its files, which is faster than creating them.
    /// </summary>
    private static readonly Lazy<string> KnownPlayer = new(static () =>
    {
        World.Current = new World { Log = static _ => { } };
        AppClient.CreateInstance();
        return World.Current.DataFolder;
    });

    private int fingers;

    public BoardWorld(int seed, PlayerState state, ulong bossLife = 100_000)
        : this(seed, state, BoardTestData.Units,
            new BattlePlan { CardStep = new(BoardTestData.Mission, new()), Enemy = new EnemyData { RuleSetId = 1, OverrideHp = bossLife } })
    {
    }

    public BoardWorld(int seed, PlayerState state, ulong[] units, BattlePlan plan, params AssetFile[] files)
        : this(seed, state, new AssetSource("Board", [IdleSkill, .. files]))
    {
        Stage = MakeStage();
        Charas = [.. units.Select(MakeChara)];
        Charas[0].SkillTemplate = Charas[1].SkillTemplate = World.Assets.Load<Template>(IdleSkill.AssetName);
        if (Charas[0].Chara!.PassiveSkillSet is not null) Charas[0].PassiveSkillTemplate.Add(Charas[0].SkillTemplate!);
        Begin(plan.WithTeam(units));
    }

    /// <summary>Creates the game's own stage with everything that it shows, and with the skills of its characters.</summary>
    public BoardWorld(int seed, PlayerState state, BattlePlan plan)
        : this(seed, state, GameFiles.Battle)
    {
        plan = plan.WithTeam(plan.UnitIds);
        Stage = World.Assets.Load<Template>("PuzzleStage")!.Instantiate().Get<PuzzleStage>()!;
        Charas = BattleTeamFactory.MakeTeam(plan);
        Begin(plan);
    }

    /// <summary>Controls a battle that the game itself has opened.</summary>
    public BoardWorld(PuzzleStage stage)
    {
        (World, Stage, Charas) = (stage.World, stage, stage.CharaList);
        (World.Screen.Width, World.Screen.Height) = ((int)ScreenSize.X, (int)ScreenSize.Y);
        InputManager.IsEnabled = true;
    }

    private BoardWorld(int seed, PlayerState state, params AssetSource[] sources)
    {
        World = new World(seed) { Log = static _ => { } };
        Directory.CreateDirectory(World.DataFolder);
        foreach (var file in Directory.GetFiles(KnownPlayer.Value)) File.Copy(file, Path.Combine(World.DataFolder, Path.GetFileName(file)));
        World.Current = World;
        (World.Screen.Width, World.Screen.Height) = ((int)ScreenSize.X, (int)ScreenSize.Y);
        GameSetup.SetupWorld(World);
        World.Assets.Log = static _ => { };
        foreach (var source in sources) World.Assets.AddSource(source);
        // The application begins with an empty player, so the given one is set after it. It needs no server here.
        AppClient.CreateInstance();
        AppClient.Instance.IsOn = false;
        ResourceManager.SetPlayerState(state);
        InputManager.IsEnabled = true;
    }

    public World World { get; }

    public PuzzleStage Stage { get; } = null!;

    public PuzzleChara[] Charas { get; } = [];

    /// <summary>The length of a frame in seconds.</summary>
    public float FrameSeconds { get; init; } = Step;

    /// <summary>Called after every frame.</summary>
    public Action? FrameDone { get; set; }

    /// <summary>Fills the board for the first time, and waits until the player can move.</summary>
    public BoardWorld Start()
    {
        RunUntil(600, () => Stage.IsGameReady());
        Stage.StartFirstSpawn();
        RunUntil(600, () => !Stage.IsSettingUpGame);
        Stage.StartGame();
        return this;
    }

    public void Tick()
    {
        World.Step(FrameSeconds);
        FrameDone?.Invoke();
        World.Input.NextFrame(World.RealTime);
    }

    public void Tick(int frames)
    {
        for (var i = 0; i < frames; i++) Tick();
    }

    /// <summary>Runs frames until a condition is true. Returns false if it never was.</summary>
    public bool RunUntil(int frames, Func<bool> until)
    {
        for (var i = 0; i < frames && !until(); i++) Tick();
        return until();
    }

    public HexSpace At(int column, int row) => Stage.Board.GetSpaceAt(new Vector2(column, row), true)!;

    /// <summary>Picks the piece of a space up, carries it to another and lets go.</summary>
    public void Drag(HexSpace from, HexSpace to, int frames = 4) => Drag(from, default, PixelOf(to) - PixelOf(from), frames);

    /// <param name="from">The space of the piece.</param>
    /// <param name="grip">The distance from the middle of the space to the point where the finger comes down.</param>
    /// <param name="way">The distance that the finger moves from there.</param>
    /// <param name="frames">The number of frames that the movement takes.</param>
    public void Drag(HexSpace from, Vector2 grip, Vector2 way, int frames)
    {
        var start = PixelOf(from) + grip;
        Hold(start);
        for (var i = 1; i <= frames; i++)
        {
            World.Input.ReportTouch(fingers, TouchPhase.Moved, start + (way * i / frames));
            Tick();
        }
        Release(start + way, 2);
    }

    public void Hold(HexSpace space) => Hold(PixelOf(space));

    public void Release(HexSpace space, int frames = 2) => Release(PixelOf(space), frames);

    public void Tap(HexSpace space) => Drag(space, space, 1);

    /// <summary>Changes the piece on a space. Without a character and a type the space becomes empty.</summary>
    public void Put(HexSpace space, PuzzleChara? chara, PieceTypeData? type)
    {
        var piece = space.AssignedPiece;
        if (chara is null && type is null)
        {
            piece?.SetPanel(null, null, true);
            piece?.StartHide();
            space.SetPiece(null);
            return;
        }
        piece ??= Stage.Spawner.GetFreePiece()!;
        piece.ResetForReuse();
        space.SetPiece(null);
        space.SetPiece(piece, true, true);
        piece.SetPanel(chara, type, true);
        piece.StartShow();
    }

    /// <summary>Fills the board with the six characters, "a" to "f", row by row.</summary>
    public void Fill(params string[] rows)
    {
        foreach (var space in Stage.Board.HexList) Put(space, Charas[rows[space.Y][space.X] - 'a'], null);
    }

    /// <summary>Fills the fever's gauge and starts the fever, as some skills do.</summary>
    public void StartFever()
    {
        Stage.Fever.CountFollowUpGauge(Stage.Rules.FollowUpActiveCount, null, default, 1, false, false);
        Stage.Fever.TryStartFollowUp(true);
    }

    private void Begin(BattlePlan plan)
    {
        Stage.Setup(Charas);
        Stage.SetBossInfo(new StageInfo(plan));
    }

    private void Hold(Vector2 point)
    {
        World.Input.ReportTouch(++fingers, TouchPhase.Began, point);
        Tick();
    }

    private void Release(Vector2 point, int frames)
    {
        World.Input.ReportTouch(fingers, TouchPhase.Ended, point);
        Tick(frames);
    }

    private static Vector2 PixelOf(HexSpace space) => new Vector2(space.Node.WorldPosition.X, space.Node.WorldPosition.Y) + (ScreenSize / 2);

    private static PuzzleChara MakeChara(ulong unit) => new()
    {
        Chara = ResourceManager.CharacterDatabase.GetUnitData(unit),
        SkillData = ResourceManager.CharacterDatabase.GetUnitData(unit)!.CurrentSkill,
        ColorType = ResourceManager.CharacterDatabase.GetUnitData(unit)!.UnitPanelColorType,
    };

    private static PuzzleStage MakeStage()
    {
        var root = new Node("Stage");
        root.SetActive(false);
        var area = new Node("Touch", root) { LocalPosition = new Vector3(-3 * Pitch, -3.5f * Pitch, 0) };
        area.GetOrAddRect().Size = new Vector2(6 * Pitch);
        root.Add(new Game.Battle.Board.Board
        {
            TouchArea = area,
            SquareShapeList = [.. new[] { 6, 5, 4, 3, 2 }.Select(id => new ComboShapes { ShapeID = id })],
        });
        // Most tests don't provide this template.
        root.Add(new FeverVisualEffects { FeverStartTemplate = World.Current.Assets.Load<Template>("FeverCall") });
        var stage = root.Add(new PuzzleStage());
        for (var i = 0; i < 36; i++)
        {
            var at = new Vector2(i % 6, i / 6);
            var node = new Node($"Space {at.X} {at.Y}", root) { LocalPosition = new Vector3((at.X - 2.5f) * Pitch, (2 - at.Y) * Pitch, 0) };
            node.Add(new HexSpace { Position = at });
        }
        root.SetActive(true);
        return stage;
    }
}
