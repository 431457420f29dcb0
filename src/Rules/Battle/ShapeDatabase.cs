/*
 * Keeps the board shapes in a table keyed by ShapeId, filled from JSON or a server reply, for
 * lookup singly or all together.
 */
namespace Rokkaku.Rules.Battle;

public sealed class ShapeDatabase
{
    private readonly MasterTable<int, Shape> shapeTable = new(shape => shape.ShapeId);

    public void SetupList(string json) => shapeTable.Read(json);

    public bool SetupList(MasterReply reply) => shapeTable.SetRowsIfAny(reply.m_shape);

    public Shape? GetShape(int id) => shapeTable.Find(id);

    public Shape[] GetShapeAll() => shapeTable.Rows;
}
