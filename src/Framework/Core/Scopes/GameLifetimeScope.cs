using Autofac;

namespace Tarn;

/// <summary>The scope of the game's scene: levels, flow, screens, and what the game adds.</summary>
public sealed class GameLifetimeScope : Scope
{
    public UIRoot? UIRoot;
    public LevelRoot? LevelRoot;
    public Installer?[] Installers = [];

    /// <summary>The game scene's scope that lives now, or null.</summary>
    public static GameLifetimeScope? Current { get; private set; }

    protected override Scope Above => ProjectLifetimeScope.Ensure();

    protected override void Configure(ContainerBuilder builder)
    {
        if (!UIRoot.Alive || !LevelRoot.Alive)
            throw new InvalidOperationException($"{Node.Name}: UI Root or Level Root is not set. Link the GameUI and the level root here.");
        Current = this;

        builder.Tree(UIRoot.Node);
        builder.Existing(LevelRoot);
        builder.Single<LevelSession>();
        builder.Single<LevelLoader>();
        builder.Single<GamePause>();
        builder.Entry<FxService>();
        builder.Entry<CameraShake>();
        builder.Entry<GameFlow>();

        builder.Existing(UIRoot);
        AddWidgets(builder, UIRoot.Node);
        builder.Entry<UIService>();
        builder.Entry<GameFlowPresenter>();
        builder.Entry<SaveNotice>();
        builder.Entry<FeaturePresenter>();
#if DEBUG || TARN_LOGS
        builder.Entry<DefaultCheats>();
#endif
        foreach (var installer in Installers) installer?.Install(builder);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Current == this) Current = null;
    }

    static void AddWidgets(ContainerBuilder builder, Node root)
    {
        if (root.Find<CoinFly>() is { } coins) builder.Existing(coins);
        if (root.Find<ConfettiCannons>() is { } confetti) builder.Existing(confetti);
        if (root.Find<TutorialHand>() is { } hand) builder.Existing(hand);
        else builder.Single<NoTutorialHand>();
        if (root.Find<FloatingText>() is { } texts) builder.Existing(texts);
        else builder.Single<NoFloatingText>();
    }
}
