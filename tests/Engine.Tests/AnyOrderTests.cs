/// <summary>Thousands of changes in any order, some from within the calls they cause;
/// afterwards everything is as if worked out afresh.</summary>
public sealed class AnyOrderTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    class Person : Component
    {
        /// <summary>
        /// Shared by each person and set before the first one is made, so changes made inside calls
        /// draw from the same seeded sequence as the test loop, and a seed repeats its whole run.
        /// </summary>
        public static Dice Dice = null!;
        /// <summary>
        /// On goes up and down, so it must be 1 while switched on and 0 otherwise. As the counters
        /// are fresh, a copied person counts its own calls from zero instead of taking over its
        /// source's.
        /// </summary>
        [Fresh] public int Created, On, Goodbyes;

        protected override void OnCreated() => Created++;
        /// <summary>
        /// The count changes before Meddle, because Meddle may switch off or destroy this person
        /// within the call, and the nested OnDisabled must find the count already raised.
        /// </summary>
        protected override void OnEnabled() { On++; Meddle(); }
        protected override void OnDisabled() { On--; Meddle(); }
        protected override void OnDestroyed() { Goodbyes++; Meddle(); }
        protected override void Step() { Assert.True(Running); Meddle(); }

        /// <summary>
        /// Range leaves out its upper end, so 7 of 60 throws change something and 53 do nothing.
        /// That keeps calls that cause further calls from growing without end.
        /// </summary>
        void Meddle()
        {
            switch (Dice.Range(0, 60))
            {
                case 0: Node.Active = false; break;
                case 1: Node.Attach(null); break;
                case 2: new Node("Child", Node).Add(new Person()); break;
                case 3: Node.DestroyNow(); break;
                case 4: Node.Destroy(); break;
                case 5: Enabled = !Enabled; break;
                case 6: DestroyNow(); break;
            }
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_tree_is_right_after_any_changes(int seed)
    {
        var dice = Person.Dice = new(seed);
        var nodes = new List<Node>();
        var people = new List<Person>();
        for (var round = 0; round < 6000; round++)
        {
            if (nodes.Count < 60) nodes.Add(new("N"));
            var node = nodes[dice.Range(0, nodes.Count)];
            var other = nodes[dice.Range(0, nodes.Count)];
            switch (dice.Range(0, 13))
            {
                case 0: node.Active = !node.Active; break;
                // A node can't hang below itself or its own descendants, as that would close the
                // tree into a ring.
                case 1: if (!Below(other, node)) node.Attach(other, dice.Range(0, 2) == 0); break;
                case 2: node.LocalPosition = new(dice.Range(-1f, 1f), dice.Range(-1f, 1f), 0); break;
                case 3: node.LocalRotation = Maths.Euler(0, dice.Range(0f, 360f), 0); break;
                case 4: node.Scale = new(dice.Range(0.5f, 2f)); break;
                case 5: node.Add(new Person()); break;
                case 6: if (nodes.Count < 200) nodes.Add(node.Copy()); break;
                case 7: if (dice.Range(0, 4) == 0) node.DestroyNow(); break;
                case 8: if (dice.Range(0, 4) == 0) node.Destroy(); break;
                case 9: node.Index = dice.Range(0, 5); break;
                case 10: node.Attach(null, keepWorld: true); break;
                // Reading a place between changes lets a world place stored on reading go stale,
                // if a later change fails to refresh it.
                case 11: _ = node.Position; break;
                case 12: host.Step(0.02); break;
            }
            // Also drops nodes that died with a parent or through meddling, so the next round
            // picks among the living.
            nodes.RemoveAll(node => !node.Alive);
            if (round % 50 != 0) continue;

            World.Gather(people);
            Assert.Equal(people.Count, people.Distinct().Count());
            Assert.Equal(World.Scenes.Sum(scene => scene.Children.Sum(Count)), people.Count);
            foreach (var person in people)
                Assert.Equal((person.Node.ActiveInTree && person.Enabled ? 1 : 0, 0), (person.On, person.Goodbyes));
            // An active person was created exactly once. An inactive one may have 0, if it was
            // never active, or 1 from earlier.
            Assert.All(people, person => Assert.InRange(person.Created, person.Node.ActiveInTree ? 1 : 0, 1));
            foreach (var one in nodes) Check(one);
        }

        static bool Below(Node node, Node above) => node == above || node.Parent is { } parent && Below(parent, above);
        static int Count(Node node) => node.Components.Count(component => component is Person) + node.Children.Sum(Count);
    }

    static void Check(Node node)
    {
        var active = true;
        var place = Matrix4x4.Identity;
        for (var above = node; above is not null; above = above.Parent)
        {
            Assert.True(above.Alive);
            active &= above.Active;
            // Vectors are rows here, so the node's own scale, turn and shift come first and each
            // parent's are multiplied on the right.
            place *= Matrix4x4.CreateScale(above.Scale) * Matrix4x4.CreateFromQuaternion(above.LocalRotation) * Matrix4x4.CreateTranslation(above.LocalPosition);
            if (above.Parent is { } parent) Assert.Same(above, parent.Children[above.Index]);
        }
        Assert.Equal(active, node.ActiveInTree);
        // Rounding errors grow with the distance from the origin, so the allowance does too: 0.001
        // at the origin, about 0.101 at 100 units.
        var size = 1 + place.Translation.Length();
        Assert.True(Vector3.Distance(place.Translation, node.Position) < 1e-3f * size, $"{place.Translation} is not {node.Position}");
        Assert.True(Vector3.Distance(Vector3.TransformNormal(Vector3.UnitX, place), Vector3.TransformNormal(Vector3.UnitX, node.ToWorld)) < 1e-3f * place.GetDeterminant() + 1e-3f);
    }
}
